using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Comes with its bomber, lies free where he falls, and is carried, thrown and touched down by heroes. When the other bomb
/// of the wave has gone off it ticks; whatever is left of it then strikes the first buildings of both teams.
/// </summary>
public sealed class BombActivator : NetworkBehaviour, IActivator, IObjectForTracking
{
    const float slowAmmount = 0.3f, ofMainBase = 0.5f, ofOthers = 5, farthestAside = 20;

    readonly List<ObjectBuilding> _touchdownBuildings = [];
    Action<IActivator>? OnActivate;
    OwedChanges.Entry? slowDown;
    Routine? countdown;
    double goesOffAt;

    /// <summary>What a countdown has left that stands still.</summary>
    float waiting;
    bool isPaused;

    // ---- set by the arena
    public Npc_Detonator _detonator = null!;
    public BombProjectileMotion _bombProjectileMotion = null!;
    public GroundMark _rangeIndicator = null!;
    public string explosion = "VFX.Bomb";

    /// <summary>What it strikes when its time is up.</summary>
    public Func<List<ObjectBuilding>> Buildings { get; set; } = () => [];

    /// <summary>The only one who can take the bomb, where a lesson waits for him.</summary>
    public HeroInfo? MeantFor { get; set; }

    public HeroInfo? Info { get; private set; }
    public HeroInfo? LastHeroOwnedInfo { get; private set; }
    public bool IsActivated { get; private set; } = true;

    /// <summary>The bomb lies free, and any hero may take it.</summary>
    public bool IsEnabled { get; private set; }
    public bool IsPickedUp { get; private set; }
    public Transform TransformForTracking => Transform;

    /// <summary>Whose colours it wears.</summary>
    public GameVars.GameTeam Team { get; private set; } = GameVars.GameTeam.TeamNeutral;

    /// <summary>Seconds left of so many; 0 as long as it doesn't tick.</summary>
    public float Timer => isPaused ? waiting : goesOffAt > 0 ? MathF.Max(0, (float)(goesOffAt - Clock.Now)) : 0;
    public float FullTime { get; private set; }

    public void SubscribeOnActivateEvent(Action<IActivator> handler)
    {
        OnActivate -= handler; // a hero may pick it up again and again
        OnActivate += handler;
    }

    public void UnsubscribeOnActivateEvent(Action<IActivator> handler) => OnActivate -= handler;
    public void SetTeam(GameVars.GameTeam team) => Team = team;
    public void ActivateRangeIndicator(bool active) => (_rangeIndicator.IsOn, _rangeIndicator.Reach) = (active, GameVars.DETONATOR_PASS_RANGE);

    protected override void Created()
    {
        base.Created();
        _rangeIndicator.IsOn = false;
        _rangeIndicator.Object.Tag = Tags.VISIBLE; // it isn't there for all, whoever carries the bomb out of hiding
    }

    // ---- its way through a wave, on every peer

    /// <summary>A new one is on its bomber's head.</summary>
    public void Initialize(Transform carrier)
    {
        IsActivated = false;
        IsEnabled = false;
        IsPickedUp = false;
        Info = null;
        LastHeroOwnedInfo = null;
        goesOffAt = waiting = 0;
        SetTeam(GameVars.GameTeam.TeamNeutral);
        Transform.SetParent(carrier);
        Transform.LocalPosition = Vector3.Zero;
    }

    public void EnableForDeactivation()
    {
        if (IsActivated)
            return;
        Transform.SetParent(null);
        Transform.Place(WithinReach(Transform.Position) with { Y = 0 }, Quaternion.Identity);
        IsEnabled = true;
        Tell(nameof(SetState), GetState());
    }

    protected override void TouchEntered(Collider other) => Offer(other);
    protected override void TouchStayed(Collider other) => Offer(other);

    void Offer(Collider other)
    {
        // Nobody flies away with it who only waits for his glider where it lies.
        if (IsEnabled && NetworkUtils.IsServerOrDebug
            && TriggerUtility.GetObjectActor(other) is HeroInfo { dead: false, ghost: false, IsDisabledNavigationMovement: false } hero
            && hero.IsHero() && !hero.IsActivatorPickedUp() && (MeantFor.OrNull() ?? hero) == hero)
            PickUp(hero.playerID);
    }

    [Remote(From.Server)]
    public void PickUp(int playerID)
    {
        if (IsActivated || GameVars.heroesList.Find(hero => hero.playerID == playerID) is not { } carrier || carrier == Info)
            return;
        _bombProjectileMotion.Stop(); // on a bad line this may be heard before it has come down
        IsEnabled = false;
        IsPickedUp = true;
        Info = carrier;
        LastHeroOwnedInfo = carrier;
        carrier.ActivatorPickedUp(this);
        if (NetworkUtils.IsServerOrDebug)
            slowDown = carrier.Owed.ScaleSpeed(-slowAmmount);
        ShowTargets(carrier);
        Tell(nameof(PickUp), playerID);
    }

    /// <summary>Never in a wall, where nobody could fetch it: its carrier may have died on the way over one.</summary>
    static Vector3 WithinReach(Vector3 point) => Walking.Nearest(point, farthestAside, out var ground) ? ground : point;

    public void Throw(int playerID, bool manual, Vector3 point)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        point = WithinReach(point);
        Thrown(point);
        Tell(nameof(Thrown), point);
    }

    [Remote(From.Server)]
    public void Thrown(Vector3 point)
    {
        LetGo();
        Transform.SetParent(null);
        _bombProjectileMotion.Fire(point with { Y = 0 }, EnableForDeactivation);
    }

    void LetGo()
    {
        HideTargets();
        slowDown?.Return();
        slowDown = null;
        IsPickedUp = false;
        Info = null;
    }

    void Tell(string call, params object?[] values)
    {
        if (NetworkUtils.IsServer)
            Call(call, To.Others, values);
    }

    // ---- going off

    /// <summary>Left alone, it strikes both teams.</summary>
    [Remote(From.Server)]
    public void StartTimer(float seconds, float of)
    {
        (goesOffAt, waiting, FullTime) = (Clock.Now + seconds, seconds, of);
        Tell(nameof(StartTimer), seconds, of);
        if (seconds == of)
            Narrator.Instance.OrNull()?.playNoticeSound("bomb_ticks");
        countdown?.Stop();
        if (NetworkUtils.IsServerOrDebug && !isPaused)
            countdown = Run(Countdown(seconds));
    }

    /// <summary>The countdown stands still, also one that begins meanwhile, and goes on from there.</summary>
    [Remote(From.Server)]
    public void PauseTimer(bool pause)
    {
        if (pause == isPaused)
            return;
        Tell(nameof(PauseTimer), pause);
        waiting = Timer;
        isPaused = pause;
        if (pause)
            countdown?.Stop();
        else if (waiting > 0)
            StartTimer(waiting, FullTime);
    }

    IEnumerator<Wait> Countdown(float seconds)
    {
        yield return Wait.Seconds(seconds);
        countdown = null;
        foreach (var building in Buildings())
            Strike(building, _detonator.Info);
        Activate_Client();
    }

    public void TryToActivate(GameVars.GameTeam team, HeroInfo hero)
    {
        hero.InstantThrowingResult(FindNearestAvailableObject(team) is not null && !IsActivated);
    }

    public void DestroyTowerOnTouchDownAnimFinished()
    {
        if (!NetworkUtils.IsServerOrDebug || IsActivated || Info is not { } carrier)
            return;
        if (FindNearestAvailableObject(carrier.gameTeam) is not { } building)
            return; // it has fallen meanwhile, or he has been carried off: he keeps the bomb
        Strike(building, carrier);
        Activate_Client();
    }

    void Strike(ObjectActor building, ObjectActor? attacker)
    {
        var share = building.typeCategory == GameVars.TypeOfCategory.mainbase ? ofMainBase : ofOthers;
        VisualEffectController.InstantiateVisualEffect(building, explosion, Vector3.Zero, parented: true, unique: true);
        building.hit(building.maxHealth * share, attacker, EffectTypes.Type.shotStrike, 0, DamageType.Bomb);
    }

    [Remote(From.Server)]
    public void Activate_Client()
    {
        countdown?.Stop();
        Tell(nameof(Activate_Client));
        countdown = null;
        goesOffAt = waiting = 0;
        IsActivated = true;
        IsEnabled = false;
        VisualEffectController.ShakeView();
        OnActivate?.Invoke(this);
        LetGo();
        Transform.SetParent(null);
    }

    /// <summary>The match is over, and nobody has to fear it any more.</summary>
    public void Dispose()
    {
        StopRoutines();
        goesOffAt = waiting = 0;
        Object.SetActive(false);
    }

    // ---- where it may be touched down

    /// <summary>The last one whose weapon reaches to the bomb: towers, then books, then the town hall.</summary>
    public ObjectActor? FindNearestAvailableObject(GameVars.GameTeam team) =>
        GetAllBuildingActors(team).FindLast(building => Vector3.Distance(Transform.Position, building.meshTransform.Position) < ReachOf(building));

    public static List<ObjectBuilding> GetAllBuildingActors(GameVars.GameTeam attackers) =>
        [.. ArenaMap.GetTowersAndInhibitors().Append(ArenaMap.Singleton!.BaseA).Append(ArenaMap.Singleton.BaseB)
            .Where(building => building.gameTeam != attackers && building.IsAttackable())];

    static float ReachOf(ObjectBuilding building) =>
        (building.weapons.Length > 0 ? building.weapons[0].OrNull()?.range : null) ?? GameVars.DETONATOR_PASS_RANGE;

    /// <summary>Only the carrier himself sees them.</summary>
    void ShowTargets(HeroInfo carrier)
    {
        HideTargets();
        if (!carrier.isMyHero())
            return;
        _touchdownBuildings.AddRange(GetAllBuildingActors(carrier.gameTeam));
        foreach (var building in _touchdownBuildings)
        {
            building.ShowTouchdownIndicator(true);
            building.OnDeath += TargetFell;
        }
    }

    void HideTargets()
    {
        foreach (var building in _touchdownBuildings)
        {
            building.ShowTouchdownIndicator(false);
            building.OnDeath -= TargetFell;
        }
        _touchdownBuildings.Clear();
    }

    void TargetFell(ObjectActor building)
    {
        if (Info is { } carrier)
            ShowTargets(carrier);
    }

    // ---- whoever comes later

    /// <summary>Tells a newcomer, once the bombers are in their places.</summary>
    public void SendState(Player to)
    {
        if (IsActivated)
            return;
        Call(nameof(SetState), to, GetState());
        if (Timer > 0)
            Call(nameof(StartTimer), to, Timer, FullTime);
    }

    BombActivatorMemento GetState() => new()
    {
        playerID = Info?.playerID ?? 0, position = Transform.Position,
        isEnabled = IsEnabled, isPickedUp = IsPickedUp, isActivated = IsActivated, timer = (int)MathF.Ceiling(Timer),
    };

    [Remote(From.Server)]
    public void SetState(BombActivatorMemento state)
    {
        if (state.isPickedUp)
        {
            Log.Info($"Bomb on Player: {GameVars.heroesList.Find(hero => hero.playerID == state.playerID)}");
            PickUp(state.playerID);
        }
        else if (state.isEnabled)
        {
            Transform.SetParent(null);
            Transform.Position = state.position;
            EnableForDeactivation();
        }
    }
}
