/*
 * Heals its owner in equal ticks until a share of his full health is given or he dies. OnReused
 * starts the healing routine on the server or in debug; elsewhere the effect only follows its
 * owner and ends after the same nominal time.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gives its owner a share of its full health over two seconds.</summary>
public sealed class HealthRegenEffect : WeaponEffect
{
    const float regenerationRate = 0.05f;
    const float secondsBetweenTicks = 0.1f;

    public const float Lasts = 1 / regenerationRate * secondsBetweenTicks;

    public string visualEffect = "";

    public override void OnReused()
    {
        base.OnReused();
        if (owner != null && NetworkUtils.IsServerOrDebug)
            Run(healthRegeneration());
        else
            EndAfter(Lasts);
    }

    protected override void Step()
    {
        if (owner != null)
            Transform.Position = owner.meshTransform.Position;
    }

    IEnumerator<Wait> healthRegeneration()
    {
        var total = (int)(owner!.maxHealth * OwnerWeapon(3).GetSpecialParameters("healingPercent"));
        // Rounded down, but at least 1, or a total below 20 would never move the loop on. A total
        // of 250 heals in 21 ticks of 12.
        var tick = Math.Max(1, (int)(regenerationRate * total));
        owner.ShowStatus("healtRegeneration", Lasts, harms: false);
        VisualEffectController.InstantiateVisualEffect(owner, visualEffect, Vector3.Zero, parented: true, unique: true);
        for (var healed = 0; healed < total && owner is { dead: false }; healed += tick)
        {
            owner.Recover(tick);
            yield return Wait.Seconds(secondsBetweenTicks);
        }
        EndAfter(0);
    }
}
