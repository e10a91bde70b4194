using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sliding on ice. No arena has any yet.</summary>
public sealed class IceHallEffect : Component
{
    public bool IceEffectActive { get; set; }
    public void InitializeHero(HeroInfo hero) { }
    public void ChangeState(ObjectActor.ObjectState state, Vector3 position) { }
}
