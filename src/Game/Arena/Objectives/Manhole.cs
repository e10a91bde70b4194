using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A manhole of two that lead to each other. Whoever has gone through leaves both shut for a while.</summary>
public sealed class Manhole : NetworkBehaviour
{
    public enum ActorInTeleportStatus { StartTeleporting, Teleported }

    /// <summary>Seconds until ways lead over the open lid.</summary>
    const float measured = 0.3f;

    bool isTeleportingReady, isOpen;
    double shutSince;
    Routine? rest;

    // ---- set by the arena
    public Manhole manholeToTeleport = null!;
    public Transform manholeOutPosition = null!;
    public Collider opening = null!;
    public Animator lid = null!;
    public PlaceSign sign = null!;
    public Particles particleEffetct = null!;
    public int cooldown = 30;

    /// <summary>Nobody stands on the lid while it is shut, or he would be carried off when it opens.</summary>
    public Obstacle navMeshObstacle = null!;

    /// <summary>The manhole has opened, or shut.</summary>
    public event Action<bool>? OnActiveStataChange;

    public bool IsOpen => isOpen;

    protected override void Started()
    {
        if (NetworkUtils.IsServerOrDebug)
            setUnusable();
        else
            Call(nameof(getTeleportState), To.Server);
    }

    protected override void Frame()
    {
        var passed = (float)(Clock.Now - shutSince);
        sign.Await(isOpen ? 1 : Math.Clamp(passed / cooldown, 0, 0.999f), isOpen ? 0 : Math.Max(1, (int)MathF.Ceiling(cooldown - passed)), PlaceSign.Free);
    }

    void setUnusable()
    {
        isTeleportingReady = false;
        opening.IsOn = false;
        Switch(false);
        rest?.Stop();
        rest = Run(Rest());
    }

    IEnumerator<Wait> Rest()
    {
        yield return Wait.Seconds(cooldown);
        (isTeleportingReady, opening.IsOn) = (true, true);
        Switch(true);
    }

    void Switch(bool open)
    {
        setTeleportState(open, 0);
        if (NetworkUtils.IsServer)
            Call(nameof(setTeleportState), To.Others, open, 0f);
    }

    [Remote(From.Anyone)]
    public void getTeleportState(Caller caller) => Call(nameof(setTeleportState), caller.Player, isOpen, (float)(Clock.Now - shutSince));

    [Remote(From.Server)]
    public void setTeleportState(bool open, float since)
    {
        if (open != isOpen && !NetworkUtils.IsServer)
        {
            SoundManager.PlayOneOf("manhole", Transform.Position, Mixers.Buildings);
            if (!open)
                particleEffetct.Play();
        }
        (isOpen, shutSince) = (open, Clock.Now - since);
        lid.Trigger(open ? "opening" : "closing");
        navMeshObstacle.IsOn = !open;
        if (open)
            After(measured, () => GameVars.heroesList.Find(hero => hero.isMyHero())?.GoInto(Transform.Position));
        OnActiveStataChange?.Invoke(open);
    }

    protected override void TouchEntered(Collider other)
    {
        if (NetworkUtils.IsClient && TriggerUtility.GetObjectActor(other) is not null)
            Log.Info("Happend on client, but not ready!");
        Take(other);
    }

    protected override void TouchStayed(Collider other) => Take(other);

    /// <summary>Whoever leaps over it, or is dragged, goes on; he falls in if he comes down there. Whom a trap holds it carries off.</summary>
    void Take(Collider body)
    {
        if (!isTeleportingReady || TriggerUtility.GetObjectActor(body) is not HeroInfo { dead: false, catapultActive: false, Vkf.Agent.IsOn: true } traveller || !traveller.IsHero())
            return;
        isTeleportingReady = false;
        manholeToTeleport.setUnusable();
        Run(Transit.Send(traveller, manholeToTeleport.manholeOutPosition.Position, setUnusable));
    }
}
