using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class ClassicPet : Component
{
    public void InitializePet(HeroInfo hero) => throw new NotImplementedException();
    public void StartPetAction() => throw new NotImplementedException();
}
