using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A bomb that heroes carry to enemy buildings.</summary>
public interface IActivator
{
    Transform Transform { get; }

    /// <summary>The carrier, and the last one.</summary>
    HeroInfo? Info { get; }
    HeroInfo? LastHeroOwnedInfo { get; }

    void SubscribeOnActivateEvent(Action<IActivator> handler);
    void UnsubscribeOnActivateEvent(Action<IActivator> handler);
    void SetTeam(GameVars.GameTeam team);

    /// <summary>Goes off at once when an enemy building is near; the answer comes as <see cref="HeroInfo.InstantThrowingResult"/>.</summary>
    void TryToActivate(GameVars.GameTeam team, HeroInfo hero);
    void DestroyTowerOnTouchDownAnimFinished();
    void Throw(int playerID, bool manual, Vector3 point);
    void ActivateRangeIndicator(bool active);
}
