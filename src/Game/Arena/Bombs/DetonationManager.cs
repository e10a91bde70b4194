using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends two bombers at a time. The next ones come a while after both bombs have gone off.</summary>
public sealed class DetonationManager : NetworkBehaviour
{
    const int _buildingsCountPerTeam = 1;

    int globalSpawnCounter;
    bool active = true;

    /// <summary>Bombs come in this match.</summary>
    public bool IsActive => active && GameVars.wBomber;

    // ---- set by the arena
    public DetonatorSpawnMap _spawnMap = null!;
    public ActorBuildingList _buildingsList = null!;
    public Npc_Detonator _detonatorTeamA = null!, _detonatorTeamB = null!;

    /// <summary>Bombers have come, and a bomb has gone off.</summary>
    public event Action? OnActivatorStarted, OnActivatorStopped;

    /// <summary>Seconds until the first bombers come; null where a lesson calls them.</summary>
    public float? FirstAfter { get; set; } = DetonationVariable.DetonationDelay;

    public (Npc_Detonator, Npc_Detonator) GetBombers() => (_detonatorTeamA, _detonatorTeamB);
    public (Vector3, Vector3) GetBomberPositions() => (_detonatorTeamA.Activator.Transform.Position, _detonatorTeamB.Activator.Transform.Position);

    protected override void Started()
    {
        foreach (var bomber in (Npc_Detonator[])[_detonatorTeamA, _detonatorTeamB])
        {
            bomber.Activator.Buildings = Targets;
            bomber.Activator.SubscribeOnActivateEvent(OnDetonatorActivated);
        }
        GameVars.OnGameOver += StopActionOnGameOver;
        Run(Begin());
    }

    /// <summary>The first building of each team.</summary>
    List<ObjectBuilding> Targets() =>
        [.. _buildingsList.GetBuildingByPrirotyForTeam(GameVars.GameTeam.TeamA, _buildingsCountPerTeam),
            .. _buildingsList.GetBuildingByPrirotyForTeam(GameVars.GameTeam.TeamB, _buildingsCountPerTeam)];

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        if (!NetworkUtils.IsServerOrDebug)
            Call(nameof(GetState), To.Server);
        else if (active && FirstAfter is { } seconds)
            After(seconds, SendNext);
    }

    void SendNext()
    {
        if (GameVars.wBomber)
            InstantiateDetonatorNPC();
        else
            After(DetonationVariable.DetonationPeriod, SendNext);
    }

    public void InstantiateDetonatorNPC()
    {
        var (a, b) = (_spawnMap.GetSpawnSpot(GameVars.GameTeam.TeamA, globalSpawnCounter), _spawnMap.GetSpawnSpot(GameVars.GameTeam.TeamB, globalSpawnCounter));
        (_detonatorTeamA.TargetForMove, _detonatorTeamB.TargetForMove) = (a, b);
        InstantiateDetonatorNPC_Client(a.From.Position, b.From.Position);
        if (NetworkUtils.IsServer)
            Call(nameof(InstantiateDetonatorNPC_Client), To.Others, a.From.Position, b.From.Position);
        foreach (var bomber in (Npc_Detonator[])[_detonatorTeamA, _detonatorTeamB])
            bomber.Info.InvokeOnAlive();
        globalSpawnCounter++;
    }

    [Remote(From.Server)]
    public void InstantiateDetonatorNPC_Client(Vector3 placeA, Vector3 placeB)
    {
        Place(_detonatorTeamA, placeA);
        Place(_detonatorTeamB, placeB);
        if (InGameUtils.GetInGameGUI() is { } shown)
        {
            shown._Navigator.EnableObjectForTracking(_detonatorTeamA.Activator);
            KillNotifications.ShowBombers();
        }
        OnActivatorStarted?.Invoke();
    }

    static void Place(Npc_Detonator bomber, Vector3 place)
    {
        (bomber.Info.spawnPosition, bomber.Info.UltimateSpawnPosition) = (place, place);
        bomber.Info.resetData();
    }

    /// <summary>The other one begins to tick; after the second there is a pause.</summary>
    void OnDetonatorActivated(IActivator bomb)
    {
        var other = (ReferenceEquals(bomb, _detonatorTeamA.Activator) ? _detonatorTeamB : _detonatorTeamA).Activator;
        if (InGameUtils.GetInGameGUI() is { } shown)
        {
            if (other.IsActivated)
                shown._Navigator.DisableObjectForTracking();
            else
                shown._Navigator.EnableObjectForTracking(other);
        }
        OnActivatorStopped?.Invoke();
        if (!NetworkUtils.IsServerOrDebug || !active)
            return;
        if (other.IsActivated)
            After(DetonationVariable.DetonationPeriod, SendNext);
        else
            other.StartTimer(DetonationVariable.DetonationTime, DetonationVariable.DetonationTime);
    }

    // ---- the end

    /// <summary>Nobody brings bombs any more.</summary>
    public void StopDetonationManager()
    {
        active = false;
        StopRoutines();
        (_detonatorTeamA.IsPaused, _detonatorTeamB.IsPaused) = (true, true);
    }

    void StopActionOnGameOver(GameVars.GameTeam winner)
    {
        StopDetonationManager();
        _detonatorTeamA.Activator.Dispose();
        _detonatorTeamB.Activator.Dispose();
    }

    protected override void Destroyed() => GameVars.OnGameOver -= StopActionOnGameOver;

    // ---- whoever comes later

    [Remote(From.Anyone)]
    public void GetState(Caller caller)
    {
        if (globalSpawnCounter == 0)
            return;
        foreach (var (index, bomber) in new[] { _detonatorTeamA, _detonatorTeamB }.Index())
        {
            if (!bomber.Activator.IsActivated)
            {
                Log.Info($"GetDetonatorState{"AB"[index]}");
                Call(nameof(SetBomber), caller.Player, index, bomber.Info.meshTransform.Position, bomber.Info.dead);
                bomber.Info.TellHealth(caller.Player); // a new one is whole; all else he has been told already
            }
            bomber.Activator.SendState(caller.Player);
        }
    }

    [Remote(From.Server)]
    public void SetBomber(int index, Vector3 place, bool hasFallen)
    {
        var bomber = index == 0 ? _detonatorTeamA : _detonatorTeamB;
        if (!bomber.Activator.IsActivated)
            return; // it has come since
        Log.Info($"SetDetonatorState{"AB"[index]}");
        Place(bomber, place);
        if (hasFallen)
            bomber.Hide(); // before he gets the bomb, or that would be hidden too
        bomber.Activator.Initialize(bomber.Info.meshTransform);
        if (index == 0 || _detonatorTeamA.Activator.IsActivated)
            InGameUtils.GetInGameGUI()?._Navigator.EnableObjectForTracking(bomber.Activator);
        if (index == 1 && !_detonatorTeamA.Activator.IsActivated)
            OnActivatorStarted?.Invoke();
    }
}
