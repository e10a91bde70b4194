using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sliding on ice.</summary>
public sealed class IceHallEffect : Component
{
    public bool IceEffectActive { get; set; }
    public void InitializeHero(HeroInfo hero) => throw new NotImplementedException();
    public void ChangeState(ObjectActor.ObjectState state, Vector3 position) => throw new NotImplementedException();
}
