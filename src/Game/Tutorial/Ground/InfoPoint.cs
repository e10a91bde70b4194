using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place that explains itself to the player's hero, as long as he stands there.</summary>
public sealed class InfoPoint : Component
{
    const float near = 7, away = 10;

    BombActivator? bomb;
    bool isTold;

    // ---- set by the scene
    public string key = "";

    /// <summary>The point goes with a bomb until somebody has taken that.</summary>
    public void Follow(BombActivator bomb) => (this.bomb, isTold) = (bomb, false);

    protected override void Step()
    {
        if (GameManager.Instance.OrNull()?.playerHeroInfo is not { } hero || UITutorialControl.instance.OrNull() is not { } lessons)
            return;
        if (bomb is { IsPickedUp: true })
            bomb = null;
        var isNear = !hero.dead && bomb is { IsActivated: false }
            && System.Numerics.Vector3.Distance(bomb.Transform.Position, hero.meshTransform.Position) < (isTold ? away : near);
        if (isNear == isTold)
            return;
        isTold = isNear;
        if (isNear)
            lessons.ShowMissionTip(key, UIMissionTip.Type.Info);
        else
            lessons.HideMissionTip();
    }
}
