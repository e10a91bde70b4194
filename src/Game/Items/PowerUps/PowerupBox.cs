using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lies there until a hero walks into it, who then has a weapon for one shot. The room decides; the winner sees it fly to him.</summary>
public class PowerupBox : NetworkBehaviour
{
    public enum PowerupType { none, healtRegeneration, speedIncrease, invisibility, airStrike, mines, slowEnemy, swapPlayer, tomachawk, COUNT }

    const float pickUpDelay = 1, lifetime = 20, flight = 1, rise = 6, staysForFlight = 5, turns = 15;
    const int trailAbove = 2;

    double tempTime;
    bool isTaken, forever;

    // ---- set on the template
    public Collider sensor = null!;
    public SceneObject meshRendererParent = null!;
    public Particles _powerupTrail = null!;
    public PowerupType _forcedType = PowerupType.healtRegeneration;
    public bool autoEnabled = true;

    /// <summary>Somebody has taken it, or its time is over.</summary>
    public event Action? OnUsed;

    /// <summary>The box waits until somebody comes.</summary>
    public void setForever(bool waits) => forever = waits;

    /// <summary>For trying things out: what the next box holds, and whether all others after it do.</summary>
    public static (PowerupType Type, bool IsForAll)? Cheat { get; set; }

    static PowerupType checkForCheats(PowerupType drawn)
    {
        if (Cheat is not { } wanted)
            return drawn;
        if (!wanted.IsForAll)
            Cheat = null;
        return wanted.Type;
    }

    protected virtual PowerupType Draw() =>
        GameVars.TUTORIAL && _forcedType != PowerupType.none ? _forcedType
            : (PowerupType)Chance.Range((int)PowerupType.healtRegeneration, (int)PowerupType.tomachawk);

    protected override void Enabled()
    {
        base.Enabled();
        tempTime = Clock.Now;
        isTaken = false;
        forever = false;
        sensor.IsOn = false;
        if (NetworkUtils.IsServerOrDebug)
            After(pickUpDelay, () => sensor.IsOn = autoEnabled);
    }

    protected override void LateStep()
    {
        if (forever || isTaken || !NetworkUtils.IsServerOrDebug || Clock.Now - tempTime <= lifetime)
            return;
        isTaken = true;
        OnUsed?.Invoke();
        Utils.NetworkDestroy(Object);
    }

    /// <summary>As long as somebody stands in it, so that who was there first gets it.</summary>
    protected override void TouchStayed(Collider other)
    {
        if (isTaken || !NetworkUtils.IsServerOrDebug || other.Object.Tag != Tags.ACTOR)
            return;
        if (TriggerUtility.GetObjectActor(other) is not HeroInfo { dead: false, TutorialActor: false } hero || !hero.IsHero() || hero.IsActivatorPickedUp() || hero.IsHeroOnGlider)
            return;
        (isTaken, sensor.IsOn) = (true, false);
        hero.powerupReceived(checkForCheats(Draw()));
        OnUsed?.Invoke();
        AnimateBox(hero.playerID);
        After(staysForFlight, () => Utils.NetworkDestroy(Object));
    }

    // A hook may drag it through the arena.
    protected override void WriteState(Packet state) => state.Write(Transform.Position);
    protected override void ReadState(Packet state, double sentAt) => Transform.Position = state.Read<Vector3>();

    [Remote(From.Server)]
    public void AnimateBox(int playerID)
    {
        if (NetworkUtils.IsServer)
            Call(nameof(AnimateBox), To.Others, playerID);
        if (NetworkUtils.IsServer)
            return;
        var isMine = playerID == GameVars.playerID && !GameVars.spectateMode;
        SoundManager.PlayOneOf("box_opens", Transform.Position, isMine ? Mixers.Mine : Mixers.Friends);
        if (isMine)
            Run(FlyToShop());
        else
            meshRendererParent.SetActive(false);
    }

    /// <summary>To the slot where it can be used from now on, soon half as large.</summary>
    IEnumerator<Wait> FlyToShop()
    {
        _powerupTrail.IsOn = SavedPreferences.GraphicsDetails > trailAbove;
        meshRendererParent.Get<GroundMark>()!.IsOn = false; // a ring on the ground can't fly
        var (box, start, scale) = (meshRendererParent.Transform, meshRendererParent.Transform.Position, meshRendererParent.Transform.LocalScale);
        for (var passed = 0f; passed <= flight && InGameUtils.GetPowerUpSlotInWorld() is { } goal; passed += Clock.Delta)
        {
            var share = passed / flight;
            box.Position = Vector3.Lerp(start, goal, share) + new Vector3(0, rise * 4 * share * (1 - share), 0);
            box.LocalScale = scale * MathF.Max(0.5f, 1 - passed);
            box.LocalRotation = Turn.Euler(new(turns * passed, turns * passed, 0));
            yield return Wait.Next;
        }
        meshRendererParent.SetActive(false);
    }
}
