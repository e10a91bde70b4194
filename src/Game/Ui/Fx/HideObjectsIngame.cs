using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the scenery that it hangs on be seen through while the player's own hero is within its range: behind it, that is.</summary>
public sealed class HideObjectsIngame : Component
{
    Figure parentRenderer = null!;
    Look shaderNormal;

    // ---- set with the thing: how much of it is left
    public float alphaInvis = 0.5f;

    protected override void Created()
    {
        parentRenderer = Transform.Parent!.Get<Figure>()!;
        shaderNormal = parentRenderer.Look;
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is not HeroInfo hero || !hero.isMyHero())
            return;
        Show(Look.SeeThrough, alphaInvis);
        hero.OnDeath += Restore;
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is HeroInfo hero && hero.isMyHero())
            Restore(hero);
    }

    void Restore(ObjectActor hero)
    {
        Show(shaderNormal, 1);
        hero.OnDeath -= Restore;
    }

    void Show(Look look, float alpha) => (parentRenderer.Look, parentRenderer.Tint) = (look, parentRenderer.Tint with { W = alpha });
}
