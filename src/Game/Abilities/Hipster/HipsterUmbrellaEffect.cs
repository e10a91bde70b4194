using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The open umbrella goes with the hipster and holds enemy heroes in a chain of lightning. The chain grows by the nearest one each time
/// it strikes, and whoever leaves is free.
/// </summary>
public sealed class HipsterUmbrellaEffect : AreaEffect
{
    const float chainLightingInterval = 0.9f;

    readonly List<ObjectActor> targets = [];

    // ---- set on the template: one for each hero that the chain can hold
    public ChainLightningVFX[] lights = [];

    protected override bool Concerns(ObjectActor actor) => actor.IsHero() && actor.gameTeam != gameTeam;

    public override void OnReused()
    {
        targets.Clear();
        base.OnReused();
        owner!.PutOn(Transform);
        if (NetworkUtils.IsServerOrDebug)
            Run(umbrellaAction());
    }

    IEnumerator<Wait> umbrellaAction()
    {
        yield return new WaitForColliderInitialization();
        while (true)
        {
            Link();
            int[] chain = [.. targets.Select(target => target.View.Id)];
            if (NetworkUtils.IsServer)
                Call(nameof(ShowChain), To.Others, chain);
            ShowChain(chain);
            for (var place = 0; place < targets.Count; place++)
                targets[place].hit(OwnerWeapon(2).damage / (place + 1), owner, hitEffectNr, Spares(targets[place]), DamageType.Magic);
            yield return Wait.Seconds(chainLightingInterval);
        }
    }

    void Link()
    {
        var around = GetObjectActorsAround();
        targets.RemoveAll(target => !around.Contains(target));
        var end = (targets.LastOrDefault() ?? owner!).meshTransform.Position;
        if (targets.Count < lights.Length && around.Except(targets).MinBy(actor => (actor.meshTransform.Position - end).Length()) is { } nearest)
            targets.Add(nearest);
    }

    /// <summary>The room says whom the chain holds.</summary>
    [Remote(From.Server)]
    void ShowChain(int[] views)
    {
        var from = owner!.meshTransform;
        foreach (var (view, light) in views.Zip(lights))
            if (NetworkUtils.FindActorByNetworkID(view) is { } victim)
            {
                light.Strike(from, victim.meshTransform);
                from = victim.meshTransform;
            }
    }
}
