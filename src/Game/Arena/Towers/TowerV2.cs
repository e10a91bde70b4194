using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shoots the nearest kind of trouble: tank plants before minions, minions before heroes. Main bases are towers too.</summary>
public class TowerV2 : ObjectBuilding
{
    const float factorPerShot = 0.8f, activationDistance = 9;

    ObjectActor? oldAttacktarget;
    int repeat = 1;
    TowerProtectionController? _towerProtectionController;
    FSM<TowerV2> FSM = null!;

    // ---- set on the template; a room has no view
    public TowerView? _towerView;
    public TowerRangeIndicator? towerRangeIndicator;

    public event Action? OnTowerDeath, OnSensorChange;
    public event Action<ObjectActor>? OnSensorExited, OnSensorEntered;

    public TowerView? TowerView => _towerView;
    public int NumberOfMinionInAttackRange { get; private set; }
    public int NumberOfPlantsInAttackRange { get; private set; }
    public int NumberOfHerosInAttackRange { get; private set; }

    public bool IsStateNone => objectState == ObjectState.none;
    public bool IsStateStay => objectState == ObjectState.stay;
    public bool IsStateStrike => objectState == ObjectState.strike;
    public bool IsStateDead => objectState == ObjectState.dead;

    protected override void Created()
    {
        base.Created();
        After(0.1f, SetUpProtection);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (sensor?.Get<Sensor>() is { } noticing)
        {
            noticing.triggerEntered += OnSensorEnter;
            noticing.triggerExited += OnSensorExit;
        }
    }

    protected override void Disabled()
    {
        if (sensor.OrNull()?.Get<Sensor>() is { } noticing)
        {
            noticing.triggerEntered -= OnSensorEnter;
            noticing.triggerExited -= OnSensorExit;
        }
        base.Disabled();
    }

    protected override void Started()
    {
        level = typeCategory switch
        {
            GameVars.TypeOfCategory.tower0 => 4,
            GameVars.TypeOfCategory.tower1 => 3,
            GameVars.TypeOfCategory.tower2 => 2,
            _ => 1,
        };
        base.Started(); // reads the numbers of that level
        if (towerRangeIndicator != null)
        {
            towerRangeIndicator.SetSize(weapons[0]!.range * TowerRangeIndicator.SizePerRange);
            OnTowerDeath += towerRangeIndicator.TurnOffRangeIndicator;
        }
        objectState = ObjectState.stay;
        var gliderWayPointInfo = Get<GliderWayPointInfo>() ?? Add<GliderWayPointInfo>();
        gliderWayPointInfo.group = GliderWayPoints.Groups.Tower;
        gliderWayPointInfo.weight = 0;
        gliderWayPointInfo.randomSphereRadius = 1;
        (gliderWayPointInfo.owner, gliderWayPointInfo.activationDistance) = (gameTeam, activationDistance);
        FSM = TowerStates.Build(this);
    }

    protected override void LateStep()
    {
        base.LateStep();
        if (!GameVars.GameBlocked)
            FSM.UpdateState();
    }

    /// <summary>It notices whoever comes into its reach, and a little before that, so that its ring can warn him.</summary>
    public override void Notify()
    {
        const float warning = 2.5f;
        base.Notify();
        if (sensor.OrNull()?.Get<SphereCollider>() is { } sphere)
            sphere.Radius = MathF.Max(sphere.Radius, weapons[0]!.range + warning);
    }

    protected override void WriteState(Packet state) => state.Write((byte)objectState);

    protected override void ReadState(Packet state, double sentAt)
    {
        objectState = (ObjectState)state.Read<byte>();
        dead |= IsStateDead;
    }

    // ---- who is in reach

    /// <summary>Who flies over it under a glider can't be hit, and doesn't draw its fire from those below.</summary>
    public bool IsActorInAttackRange(ObjectActor target) => target is not HeroInfo { IsHeroOnGlider: true } &&
        Vector3.Distance(Transform.Position, target.meshTransform.Position) < weapons[0]!.range;

    public List<ObjectActor> HeroesInAttackRangeAsActor() => heroTargets.FindAll(hero => hero != null && IsActorInAttackRange(hero));
    public bool IsMyHeroInTowerHeroTargetList() => heroTargets.Exists(hero => hero.playerID == GameVars.playerID);
    public bool IsMyActorInAttackRange() => heroTargets.Find(hero => hero.playerID == GameVars.playerID) is { } mine && IsActorInAttackRange(mine);

    public ObjectActor? getNextTarget()
    {
        minionTargets.RemoveAll(IsGone);
        plantTargets.RemoveAll(IsGone);
        foreach (var hero in heroTargets)
            if (IsGone(hero) && ReferenceEquals(hero, attackTarget))
                repeat = 1;
        heroTargets.RemoveAll(IsGone);
        CountBesiegers();

        NumberOfMinionInAttackRange = CountInRange(minionTargets);
        NumberOfPlantsInAttackRange = CountInRange(plantTargets);
        NumberOfHerosInAttackRange = CountInRange(heroTargets);
        return First(canBeHurt: true) ?? First(canBeHurt: false);
    }

    /// <summary>Who can't be hurt for a moment doesn't cover the others.</summary>
    ObjectActor? First(bool canBeHurt) => FirstInRange(plantTargets, canBeHurt) ?? FirstInRange(minionTargets, canBeHurt)
        ?? FirstInRange(heroTargets, canBeHurt) ?? FirstInRange(buildingTargets, canBeHurt);

    static bool IsGone(ObjectActor actor) => actor == null || actor.dead;

    ObjectActor? FirstInRange(List<ObjectActor> actors, bool canBeHurt)
    {
        foreach (var actor in actors)
            if (actor != null && actor.IsAttackableForTower() == canBeHurt && IsActorInAttackRange(actor)
                && actor is not HeroInfo { IsHeroProtectedOfTowersAttackByBomb: true })
                return actor;
        return null;
    }

    int CountInRange(List<ObjectActor> actors)
    {
        var count = 0;
        foreach (var actor in actors)
            if (actor != null && IsActorInAttackRange(actor))
                count++;
        return count;
    }

    /// <summary>Of two who come at once the room may have noticed the other one first. The beam lies on whom it shoots at.</summary>
    protected override void SeenShootingAt(ObjectActor target)
    {
        if (ListFor(target) is { } list && list.Remove(target))
            list.Insert(0, target);
    }

    // ---- fighting

    internal void watchForEnemy()
    {
        towerRangeIndicator.OrNull()?.checkForRangeIndicator(this);
        attackTarget = getNextTarget();
        if (attackTarget == null)
            oldAttacktarget = null;
        if (_towerView != null)
        {
            _towerView.Watch(attackTarget.OrNull()?.targetPoint);
            _towerView.Warn(attackTarget is HeroInfo hero && hero.isMyHero(), SideColours.Of(this));
        }
        objectState = attackTarget != null && attackTarget.IsAttackableForTower() ? ObjectState.strike : ObjectState.stay;
    }

    internal void Shoot()
    {
        if (!NetworkUtils.IsServerOrDebug || !GameVars.wAttack || attackTarget == null || currentWeapon is not { available: true } weapon)
            return;
        repeat = attackTarget == oldAttacktarget && attackTarget.IsHero() ? repeat + 1 : 1;
        oldAttacktarget = attackTarget;
        strike();
        weapon.Activate();
        weapon.attack(this, attackTarget.meshTransform, GameVars.TUTORIAL ? 1 : repeat * factorPerShot);
    }

    [Remote(From.Server)]
    public void strike()
    {
        _towerView.OrNull()?.AnimateShooter();
        weapons[0]!.mySounds.OrNull()?.playSound();
        if (!this.IsMainBase())
            TellOthers(nameof(strike));
    }

    /// <summary>Stops for good, on every peer.</summary>
    internal void FallDown()
    {
        attackTarget = null;
        _towerView.OrNull()?.Watch(null);
        if (MeshCollider != null)
            MeshCollider.IsOn = false;
        sensor?.SetActive(false);
        if (!NetworkUtils.IsServer)
        {
            _towerView.OrNull()?.PlayDead();
            destroyedEffect?.SetActive(true);
        }
        OnTowerDeath?.Invoke();
        _towerProtectionController?.SetTowerDead();
    }

    public override void updateState() { }

    // ---- protection: the more heroes attack, the harder the tower

    /// <summary>Enemy heroes around it on the ground.</summary>
    public int Besiegers { get; private set; }

    void CountBesiegers()
    {
        var count = 0;
        foreach (var hero in heroTargets)
            if (hero is not HeroInfo { IsHeroOnGlider: true })
                count++;
        if (count == Besiegers)
            return;
        Besiegers = count;
        _towerProtectionController?.HeroListUpdate(count);
    }

    void SetUpProtection()
    {
        if (GameVars.actorVars?.GetValueOrDefault("Tower_Shield") is { } shield)
            _towerProtectionController = new(UpdateProtectionBonus, [.. Enumerable.Range(1, 5).Select(heroes => shield[$"level_{heroes}"]["armor"].Float)]);
    }

    public void UpdateProtectionBonus(float bonus, int heroCounter)
    {
        armor = bonus;
        if (this.IsMainBase())
            return;
        if (NetworkUtils.IsDebug)
            SetProtectionVisual(heroCounter);
        TellOthers(nameof(SetProtectionVisual), heroCounter);
    }

    public override void TellStanding(Player newcomer)
    {
        base.TellStanding(newcomer);
        if (!this.IsMainBase())
            View.Call(nameof(SetProtectionVisual), newcomer, Besiegers);
    }

    [Remote(From.Server)] public void SetProtectionVisual(int level) => _towerView.OrNull()?.SetProtectionVisual(level);

    // ---- sensor

    void OnSensorEnter(SceneObject other)
    {
        if (dead || other.Tag != Tags.ACTOR || other.Transform.Parent?.Get<ObjectActor>() is not { } actor)
            return;
        if (actor.gameTeam != gameTeam && ListFor(actor) is { } list && !list.Contains(actor))
            list.Add(actor);
        actor.OnDeath -= CheckRange;
        actor.OnDeath += CheckRange;
        OnSensorChange?.Invoke();
        OnSensorEntered?.Invoke(actor);
    }

    void OnSensorExit(SceneObject other)
    {
        if (dead || other.Tag != Tags.ACTOR || other.Transform.Parent?.Get<ObjectActor>() is not { } actor)
            return;
        if (ListFor(actor)?.Remove(actor) is true && actor.IsHero() && actor == attackTarget)
            repeat = 1;
        actor.OnDeath -= CheckRange;
        OnSensorChange?.Invoke();
        OnSensorExited?.Invoke(actor);
    }

    /// <summary>Of the plants, only the tank draws fire.</summary>
    List<ObjectActor>? ListFor(ObjectActor actor) =>
        actor.IsHero() ? heroTargets
        : actor.IsMinion() || actor.IsNpcMiniMinion() ? minionTargets
        : actor.IsBuilding() ? buildingTargets
        : actor.typeCategory == GameVars.TypeOfCategory.plant_tank ? plantTargets : null;

    void CheckRange(ObjectActor died) => towerRangeIndicator.OrNull()?.checkForRangeIndicator(this);
}
