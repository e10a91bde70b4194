using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every moving fighter of a match: heroes, lane minions, camp creatures and the bomber.</summary>
public partial class HeroInfo : ObjectHero
{
    public enum GliderState { wait, flight, leave, gone }

    const int RayMaxDistance = 170;

    float lastUpdatedY = -1;
    IExperienceSystem experienceSystem = null!;

    // ---- set on the template
    public bool bigBoss;
    public HeroVoice? myVoice;
    public Transform? groundTarget;
    public ActorWeaponPool? poolHero;
    public AnimationFireController animationFireController = new();
    public SceneObject? deadParticle;
    public ClassicPet? _pet;
    public Template? shieldEffectPrefab, paprikaControllerPrefab;

    public MinionCreation? myMinionCreation;
    public int myWaveIndex;
    public bool isTeleporting;
    public Collider[] Colliders { get; set; } = [];
    public vkf_base Vkf { get; set; } = null!;
    public BotTrapManager TrapManager { get; } = new();
    public RewardStatistics rewardStats { get; set; } = new(0, GameVars.GameTeam.undefined);

    public int maskGroundOnly, maskWalkable, maskGroundable, maskNonGroundable, maskForPlanting, maskForGroundWithWeapon;

    public event Action? OnTeleportStart, OnTeleportEnd;

    protected override void Created()
    {
        base.Created();
        Vkf = mesh.Get<vkf_base>()!;
        Colliders = [.. Object.GetAll<Collider>(alsoInactive: true)];
        _WeaponSynergyManager = new(this);
        OnDeath += HandleDeath;
    }

    protected override void Started()
    {
        base.Started();
        experienceSystem = new ExperienceShareSystem(this);
        SetShieldEffect();
        setPaprikaController();
        // Whom the room has made is set up already, and may have heard of changes since.
        if (!NetworkUtils.IsClient || !this.IsMinionAny() && !this.IsHero())
        {
            if (!this.IsHero() || GameVars.TUTORIAL)
                resetData();
            Notify();
            health = maxHealth;
        }
        healthBarController.OrNull()?.setHealth(health, maxHealth);
        if (bigBoss && ArenaMap.Singleton != null)
            ArenaMap.GetBigBossManager()?.setHeroInfo(this);
    }

    /// <summary>The values that come with an object created over the network, in the order its maker wrote them.</summary>
    protected override void CreatedOverNetwork(Packet values)
    {
        Object.SetActive(true);
        ghost = false;
        showObject(true);
        var (name, team) = (values.Read<string>(), values.Read<GameVars.GameTeam>());
        if (this.IsMinionAny())
        {
            var rank = values.Read<int>();
            Get<ModelChanger>()?.ChangeModel(this, rank - 1);
            SetupMinionForPool(team);
        }
        else if (this.IsHero())
        {
            var id = values.Read<int>();
            _ = (values.Read<float>(), values.Read<float>());
            setUp(name, team, id, meshTransform.Position, values.Read<bool>(), values.Read<int>(), values.Read<GameVars.LobbyAbility>(), rank: 1);
            Notify();
            health = maxHealth;
            // Late joiners meet his effects at once, and those ask the weapons for their numbers.
            Object.GetAll<Weapon>(alsoInactive: true).ForEach(weapon => weapon.Notify());
        }
    }

    public void setUp(string name, GameVars.GameTeam team, int id, Vector3 spawnPosition, bool isBot,
        int playerID, GameVars.LobbyAbility lobbyAbility, int rank)
    {
        heroName = name;
        objectName = name;
        this.playerID = playerID;
        networkID = id;
        this.spawnPosition = UltimateSpawnPosition = spawnPosition;
        desiredPosition = meshTransform.Position;
        rewardStats = new(playerID, team);
        if (this.IsHero())
            this.isBot = isBot;
        else if (this.IsMinionAny())
            Get<ModelChanger>()?.ChangeModel(this, rank - 1);

        resetData();
        SetTeam(team);
        setMasksForRayCast();
        if (this.IsHero())
            SetUpHero(lobbyAbility);
        if (!NetworkUtils.IsServer)
            Statistics.Instance.NewHeroAdded(this);
        OnDeath += _ => ClearProjectiles();
        Object.SetActive(true);
        InvokeOnUnselection();

        // A bomb's carrier has no abilities.
        OwedChanges.Entry? silence = null;
        OnBombPickedUp += _ => silence = Owed.Silence();
        OnBombUsed += () => silence?.Return();
    }

    void SetUpHero(GameVars.LobbyAbility lobbyAbility)
    {
        AttachLobbyPower(lobbyAbility);
        if (!GameVars.heroesList.Contains(this))
            GameVars.heroesList.Add(this);
        if (pepperManager != null)
        {
            pepperManager.SetHeroInfo(this);
            pepperManager.PepperCountChanged = UpdatePepperLevel;
        }
        if (_pet != null && NetworkUtils.IsClientOrDebug)
        {
            _pet.InitializePet(this);
            _pet.StartPetAction();
        }
        createShop();
        if (!NetworkUtils.IsServerOrDebug)
            return;
        AttachItems();
        Get<PassivesManager>()?.AttachHeroPassives();
    }

    void AttachLobbyPower(GameVars.LobbyAbility lobbyAbility)
    {
        if (isMyHero() && GameVars.lobbyAbility == GameVars.LobbyAbility.none)
            GameVars.lobbyAbility = GameVars.LobbyAbility.rangedHealth;
        AttachPower(lobbyAbility.ToString());
    }

    /// <summary>The third ability, by the name of its template.</summary>
    public void AttachPower(string name)
    {
        const int slot = 3;
        if (Prefabs.Instance is not { } prefabs || weapons.Length <= slot)
            return;
        weapons[slot].OrNull()?.Object.Destroy();
        var power = prefabs.LobbyPowers[name].Make(meshTransform);
        power.Transform.LocalPosition = Vector3.Zero;
        var weapon = power.GetInChildren<Weapon>(alsoInactive: true)!;
        weapon.owner = this;
        weapons[slot] = weapon;
        Vkf.setWeaponAction(slot);
        weapon.Notify();
    }

    /// <summary>A minion enters play, made new or taken out of its pool.</summary>
    public void SetupMinionForPool(GameVars.GameTeam team)
    {
        (dead, objectState) = (false, ObjectState.stay);
        staticTargets = [];
        RemoveTargets();
        AttackTarget2 = null;
        Alert = false;
        autoAttack = true;
        resetData();
        SetTeam(team);
        setMasksForRayCast();
        updateState();
        if (Vkf.Agent != null)
            Vkf.Agent.IsOn = false;
        meshTransform.LocalPosition = Vector3.Zero;
        meshTransform.LocalRotation = Quaternion.Identity;
        meshTransform.Jump();
        SetTargetPosition(meshTransform.Position);
        desiredPosition = meshTransform.Position;
        EnableColliders(true);
        Notify();
        health = maxHealth;
        InvokeOnUnselection();
    }

    /// <summary>Back to the state in which the unit enters play.</summary>
    [Remote(From.Server)]
    public void resetData()
    {
        ghost = true;
        showObject(false);
        IsDisabled = false;
        IsDisabledNavigationMovement = false;
        IsRooted = false;
        dead = false;
        objectState = ObjectState.stay;
        health = maxHealth;
        updateState();
        Vkf.setIdleState();
        if ((this.IsHero() || this.IsDetonator()) && !TutorialActor)
        {
            if (Vkf.Agent is not { IsOn: true } agent || !agent.Warp(UltimateSpawnPosition))
                meshTransform.Jump(UltimateSpawnPosition);
            SetTargetPosition(UltimateSpawnPosition);
        }
        desiredPosition = meshTransform.Position;
        if (!GameVars.TUTORIAL)
            meshTransform.LocalRotation = Quaternion.Identity;
        EnableColliders(true);
        if (NetworkUtils.IsServerOrDebug && this.IsDetonator() && Vkf.Agent != null)
            Vkf.Agent.IsOn = true;
        weaponActivate(0);
        if (this.IsHero())
        {
            ResetAllTargetSetup();
            respawnTimerControl.OrNull()?.setTimer(0, playerID, statsData.timerUpdate); // he may be back sooner than he was to be
        }
        ghost = false;
        showObject(true);
        lastUpdatedY = float.NaN; // clients have put him into the air, and are told anew how high he is
    }

    [Remote(From.Server)]
    public void ReceiveSpawnPositions(Vector3 spawnPosition, Vector3 spawnGliderPosition) =>
        (this.spawnPosition, this.spawnGliderPosition) = (spawnPosition, spawnGliderPosition);

    [Remote(From.Server)]
    public void EnableColliders(bool flag)
    {
        TellOthers(nameof(EnableColliders), flag);
        if (this.IsNpc() && Object.IsActiveInScene)
            Run(Switch());
        else
            SwitchNow();

        IEnumerator<Wait> Switch()
        {
            yield return Wait.Steps(3);
            SwitchNow();
        }

        void SwitchNow()
        {
            foreach (var collider in Colliders)
                if (collider != null)
                    collider.IsOn = flag;
        }
    }

    public void setMasksForRayCast()
    {
        var enemy = GameVars.gameTeam == GameVars.GameTeam.TeamA ? "TeamB" : "TeamA";
        maskGroundOnly = Layers.Mask("ground");
        maskForPlanting = Layers.Mask("ground", "NotForPlanting", "walkable");
        maskWalkable = Layers.Mask("ground", "nonwalkable", "plantTutorial");
        maskGroundable = Layers.Mask("ground", "NotForPlanting", "nonwalkable", "plantTutorial");
        maskNonGroundable = maskGroundable | Layers.Mask(enemy, "TeamNeutral");
        maskForGroundWithWeapon = maskNonGroundable | Layers.Mask("weapon");
    }

    [Remote(From.Server)]
    public void UpdateMinionRank(int rank)
    {
        level = rank;
        Health.updateMaxHealth();
        Speed.setValues();
        Armor.setValues();
        if (weapons.Length > 0 && weapons[0] != null)
            weapons[0]!.weaponLevel = level;
        TellOthers(nameof(UpdateMinionRank), rank);
    }

    [Remote(From.Server)] public void UpdateYCord(short newY) => desiredPosition.Y = newY / 256f;

    protected override void Step()
    {
        base.Step();
        if (NetworkUtils.IsClient)
            NumberOrders();
        if (!NetworkUtils.IsServer)
            return;
        var height = MathF.Round(meshTransform.Position.Y, 2); // flat ground is flat but for its last digits
        if (height is <= 0.1f and >= 0 && height == lastUpdatedY)
            return;
        lastUpdatedY = height;
        TellOthers(nameof(UpdateYCord), (short)(desiredPosition.Y * 256));
    }

    public void InitPointerIndicator() => Object.GetInChildren<PointerIndicator>()?.Init(this);
    public void StartTeleporting() => OnTeleportStart?.Invoke();
    public void FinishTeleporting() => OnTeleportEnd?.Invoke();
    public void SetLavaMask(bool set) => Vkf.SetLavaMask(set);
    public override void updateState() => Vkf.updateHeroState(objectState);

    public override void setActorIcon()
    {
        base.setActorIcon();
        if (this.IsHero() && actorIcon is HeroIconOnMiniMap icon)
            icon.SetHero(heroType, gameTeam, isMyHero());
    }

    // ---- state stream

    public ActorStreamReadWithPrediction StreamReader { get; } = new();

    public void TurnOnReadStreamExecute(bool on) => StreamReader.TurnExecute(on);
    protected override void WriteState(Packet state) => ActorStreamWriteWithPrediction.Execute(this, state);
    protected override void ReadState(Packet state, double sentAt) => StreamReader.Execute(this, state, sentAt);

    public override void Dispose()
    {
        pepperManager.OrNull()?.Dispose();
        base.Dispose();
    }

    protected override void Destroyed()
    {
        GameVars.heroesList.Remove(this);
        if (this.IsHero())
            foreach (var near in World.FindAll<vkf_base>())
                near.OtherHeroExit(this); // who is destroyed reports no exit
        MoveToPositionClientCallback = null;
        MoveToPositionServerCallback = null;
        WeaponFire = null;
        listOfPotentialAssistants.Clear();
        base.Destroyed();
    }
}
