namespace Ruckus.Game;

/// <summary>Puts its owner back under his glider, right where he stands.</summary>
public sealed class FlyParaglyderEffect : WeaponEffect
{
    public override void OnReused()
    {
        EndAfter(1);
        if (!NetworkUtils.IsServerOrDebug || owner is not HeroInfo { dead: false } hero || hero.hangGlider == null)
            return;
        var sky = hero.meshTransform.Position with { Y = hero.UltimateSpawnPosition.Y };
        hero.CancelAttack();
        hero.Vkf.ClearPath();
        hero.Vkf.Agent?.Warp(sky);
        hero.meshTransform.Position = sky;
        hero.ResetGlider();
        hero.SetSilenced(true, null, hero.networkID);
        hero.ActivateGlider();
        hero.StartFlying();
    }
}
