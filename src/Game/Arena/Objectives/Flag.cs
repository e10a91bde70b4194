using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Belongs to the team that stood alone beside it for long enough. The server decides; the others are told of each change,
/// and all tell it on.
/// </summary>
public sealed class Flag : NetworkBehaviour
{
    public enum TypeOfAction { none, conquest, robbery, conquested }
    [Flags] public enum LockState { Unlocked = 0, NPCLock = 1, SelfLock = 2, BothLock = 3 }
    public enum FlagLocation { LeftPark, RightPark }

    const float timeToRobber = 1;

    readonly Occupants actorInside;
    (TypeOfAction Phase, GameVars.GameTeam Team, bool HasBoth) told;
    LockState _lock;
    bool isLockedByBoss, canAward;
    Routine? wait;
    double phaseSince;

    // ---- set by the arena
    public FlagLocation flagLocation;
    public Flag otherFlag = null!;

    public Flag() => actorInside = new(actor => actor.IsHero(), UpdateFlag);

    public TypeOfAction typeOfAction { get; private set; }

    /// <summary>The side that holds it, and the one that is about to.</summary>
    public GameVars.GameTeam gameTeamConquested { get; private set; } = GameVars.GameTeam.undefined;
    public GameVars.GameTeam gameTeamConquest { get; private set; } = GameVars.GameTeam.undefined;

    public event Action<GameVars.GameTeam>? OnConquested;

    public bool IsUnlocked => _lock == LockState.Unlocked && !isLockedByBoss;
    public GameVars.GameTeam GetTeamSide => flagLocation == FlagLocation.RightPark ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
    public ObjectActor[] HeroesOnFlag => IsUnlocked ? actorInside.Now : [];

    /// <summary>How much of its way up the cloth has made.</summary>
    public float Risen => typeOfAction switch
    {
        TypeOfAction.conquest => Math.Clamp((float)(Clock.Now - phaseSince) / GameVars.FLAG_RISE_DURATION, 0, 1),
        TypeOfAction.conquested => 1,
        _ => 0,
    };

    public override string ToString() => $"[Flag: typeOfAction={typeOfAction}, gameTeamConquested={gameTeamConquested}]";

    protected override void Started()
    {
        if (NetworkUtils.IsClient)
            Call(nameof(getFlagState), To.Server);
    }

    // ---- who stands there

    protected override void TouchEntered(Collider other) => actorInside.Enter(other);
    protected override void TouchLeft(Collider other) => actorInside.Leave(other);

    ObjectActor? FirstOf(GameVars.GameTeam team) => actorInside.Find(hero => hero.gameTeam == team);

    /// <summary>While both teams are there, it is nobody's.</summary>
    void UpdateFlag()
    {
        if (!IsUnlocked)
            return;
        var (red, blue) = (FirstOf(GameVars.GameTeam.TeamA) is not null, FirstOf(GameVars.GameTeam.TeamB) is not null);
        if (red == blue)
        {
            if (red && typeOfAction != TypeOfAction.none || typeOfAction is TypeOfAction.conquest or TypeOfAction.robbery)
                Begin(TypeOfAction.none, GameVars.GameTeam.undefined);
            return;
        }
        var alone = red ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        if (typeOfAction == TypeOfAction.none)
            Begin(TypeOfAction.conquest, alone);
        else if (typeOfAction == TypeOfAction.conquested && gameTeamConquested != alone)
            Begin(TypeOfAction.robbery, alone);
    }

    void Begin(TypeOfAction phase, GameVars.GameTeam team)
    {
        wait?.Stop();
        wait = phase switch
        {
            TypeOfAction.robbery => Run(Later(timeToRobber, TypeOfAction.conquest, team)),
            TypeOfAction.conquest => Run(Later(GameVars.FLAG_RISE_DURATION, TypeOfAction.conquested, team)),
            _ => null,
        };
        Change(phase, phase == TypeOfAction.conquested ? team : GameVars.GameTeam.undefined, team, 0);
        Tell();
        if (phase == TypeOfAction.conquested)
            Award();
        else
            canAward |= phase != TypeOfAction.none;
    }

    IEnumerator<Wait> Later(float seconds, TypeOfAction next, GameVars.GameTeam team)
    {
        yield return Wait.Seconds(seconds);
        wait = null;
        Begin(next, team);
    }

    /// <summary>A side that holds both keeps them until somebody unlocks them.</summary>
    void Award()
    {
        var hasBoth = otherFlag.gameTeamConquested == gameTeamConquested;
        if (canAward)
            foreach (var hero in GameVars.heroesList)
                if (hero.gameTeam == gameTeamConquested)
                    hero.updateExpirience(hasBoth ? GameVars.FLAGXPBOTH : GameVars.FLAGXP);
        canAward = false;
        (FirstOf(gameTeamConquested) as HeroInfo)?.rewardStats.FlagCaptured();
        if (!hasBoth)
            return;
        Log.Info("Lock flags!");
        LockFlag();
        otherFlag.LockFlag();
    }

    public void DebugNumbers()
    {
        Log.Info($"# of red: {actorInside.Now.Count(hero => hero.gameTeam == GameVars.GameTeam.TeamA)}");
        Log.Info($"# of blue: {actorInside.Now.Count(hero => hero.gameTeam == GameVars.GameTeam.TeamB)}");
    }

    // ---- locks

    public void LockFlag() => SetLock(_lock | LockState.SelfLock, isLockedByBoss);
    public void LockByBigBoss() => SetLock(_lock, true);
    public bool WaitsForBoss => isLockedByBoss;

    /// <summary>The protector is back, and the flag nobody's.</summary>
    public void LockFlagByNPC()
    {
        Begin(TypeOfAction.none, GameVars.GameTeam.undefined);
        SetLock(_lock | LockState.NPCLock, isLockedByBoss);
    }

    /// <summary>Opens every lock.</summary>
    public void UnlockFlagByNPC()
    {
        SetLock(LockState.Unlocked, false);
        UpdateFlag();
    }

    void SetLock(LockState state, bool byBoss)
    {
        TakeLock(state, byBoss);
        Tell();
    }

    // ---- every peer

    void Tell()
    {
        if (NetworkUtils.IsServer)
            Call(nameof(setFlagState), To.Others, typeOfAction, gameTeamConquested, gameTeamConquest, _lock,
                isLockedByBoss, (float)(Clock.Now - phaseSince), true);
    }

    [Remote(From.Anyone)]
    public void getFlagState(Caller caller) =>
        Call(nameof(setFlagState), caller.Player, typeOfAction, gameTeamConquested, gameTeamConquest, _lock,
            isLockedByBoss, (float)(Clock.Now - phaseSince), false);

    [Remote(From.Server)]
    public void setFlagState(TypeOfAction phase, GameVars.GameTeam holder, GameVars.GameTeam team, LockState locked, bool byBoss, float since, bool isNews)
    {
        TakeLock(locked, byBoss);
        if (isNews)
        {
            if (phase != typeOfAction || team != gameTeamConquest)
                Change(phase, holder, team, since);
        }
        else
            (typeOfAction, gameTeamConquested, gameTeamConquest, phaseSince) = (phase, holder, team, Clock.Now - since);
    }

    void TakeLock(LockState state, bool byBoss)
    {
        (_lock, isLockedByBoss) = (state, byBoss);
        if (state.HasFlag(LockState.NPCLock))
            told = default; // with the protector all begins anew
    }

    void Change(TypeOfAction phase, GameVars.GameTeam holder, GameVars.GameTeam team, float since)
    {
        typeOfAction = phase;
        gameTeamConquested = holder;
        gameTeamConquest = team;
        phaseSince = Clock.Now - since;
        if (phase == TypeOfAction.conquested)
            OnConquested?.Invoke(holder);
        if (phase is not (TypeOfAction.conquested or TypeOfAction.robbery))
            return;
        // Who has held it and gets it back out of a fight hears nothing new.
        var news = (phase, team, otherFlag.gameTeamConquested == holder);
        if (told == news)
            return;
        told = news;
        var narrator = Narrator.Instance.OrNull();
        if (phase == TypeOfAction.robbery)
            narrator?.playFlagLostSound(team, locally: true);
        else if (told.HasBoth)
            narrator?.playBothFlagsCapturedSound(holder, locally: true);
        else
            narrator?.playFlagCapturedSound(holder, locally: true);
    }
}
