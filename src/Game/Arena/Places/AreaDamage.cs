using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hot ground: it burns heroes for the first while of a match, then cools and sinks.</summary>
public sealed class AreaDamage : Component
{
    const float sinkingTime = 1, floor = -0.4f;

    readonly Occupants activeObjects = new(actor => actor.IsHero());

    // ---- set by the arena
    public AreaEnums area = AreaEnums.Lava;
    public SceneObject[] graphics = [], forHideWhileActive = [];
    public float lifetime = 60, damage = 100, attacksPerSecond = 2;

    protected override void Created() => GameVars.OnGameBegin += Init;
    protected override void Destroyed() => GameVars.OnGameBegin -= Init;
    protected override void Started() => Show(forHideWhileActive, visible: false);

    /// <summary>On every peer, when the match begins.</summary>
    public void Init()
    {
        if (!Object.IsActiveInScene)
            return; // a beginner's match goes without it
        readFromVars();
        Show(forHideWhileActive, visible: false);
        if (NetworkUtils.IsServerOrDebug)
            Run(Burn());
        Run(Last());
    }

    /// <summary>Before its time is over.</summary>
    public void RemoveArea() => Run(Cool());

    /// <summary>Says whether bots may walk on hot ground.</summary>
    public static void SetBotAreaMask(bool set)
    {
        foreach (var hero in GameVars.heroesList)
            if (hero.isBot)
                hero.SetLavaMask(set);
    }

    public void readFromVars()
    {
        if (GameVars.actorVars?.GetValueOrDefault("Lava") is not { } entry)
            return;
        (lifetime, damage) = (entry["lifetime"].Float, entry["damage"].Float);
        if (entry["attacksPerSecond"].Float is > 0 and var rate)
            attacksPerSecond = rate;
    }

    protected override void TouchEntered(Collider other) => activeObjects.Enter(other);
    protected override void TouchLeft(Collider other) => activeObjects.Leave(other);

    IEnumerator<Wait> Burn()
    {
        while (IsOn)
        {
            foreach (var actor in activeObjects.Now)
                if (actor != null)
                    actor.hit(damage / attacksPerSecond, null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            yield return Wait.Seconds(1 / attacksPerSecond);
        }
    }

    /// <summary>Late joiners find it as old as it is.</summary>
    IEnumerator<Wait> Last()
    {
        yield return Wait.Until(() => !GameVars.GameBlocked);
        yield return Wait.Next; // by then the clock goes
        var missed = NetworkUtils.IsClient ? GameStateController.Instance!.GetTime() - GameVars.UIDELAY : 0;
        if (missed < lifetime && World.FindAll<AreaDamage>().Find(place => place.area == area) == this)
            KillNotifications.ShowLava(); // once, however many places are hot
        yield return Wait.Seconds(lifetime - missed);
        yield return Run(Cool());
    }

    IEnumerator<Wait> Cool()
    {
        SetBotAreaMask(set: true);
        Show(forHideWhileActive, visible: true);
        while (Transform.Position.Y > floor)
        {
            yield return Wait.Next;
            Transform.Position += new Vector3(0, floor * Clock.Delta / sinkingTime, 0);
        }
        StopRoutines();
        IsOn = false;
        Show(graphics, visible: false);
        AreaDetector.RemoveArea(area);
        Object.SetActive(false);
    }

    static void Show(SceneObject[] objects, bool visible)
    {
        foreach (var part in objects)
            if (part != null)
                part.SetActive(visible);
    }
}
