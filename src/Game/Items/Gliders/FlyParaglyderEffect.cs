using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Puts its owner back under his glider, right where he stands.</summary>
public sealed class FlyParaglyderEffect : WeaponEffect
{
    public override void OnReused()
    {
        Log.Info(" ON REUSED ?? ");
        EndAfter(1);
        if (NetworkUtils.IsServerOrDebug && owner is HeroInfo { dead: false } hero && hero.hangGlider != null)
            hero.TakeOffHere();
    }
}
