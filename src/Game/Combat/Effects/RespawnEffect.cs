namespace Ruckus.Game;

/// <summary>Brings its dead owner back at once.</summary>
public sealed class RespawnEffect : WeaponEffect
{
    public override void OnReused()
    {
        EndAfter(1);
        if (NetworkUtils.IsServerOrDebug && owner is HeroInfo { dead: true } hero)
            hero.OnBuyBack();
    }
}
