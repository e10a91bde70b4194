using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A pet beside its hero. No hero has one yet.</summary>
public sealed class ClassicPet : Component
{
    public void InitializePet(HeroInfo hero) { }
    public void StartPetAction() { }
}
