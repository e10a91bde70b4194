using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Base of everything that lives in a match: heroes, minions, creatures, buildings and plants.
/// The server decides damage, death and attributes and tells the clients; in local play one process does both halves.
/// Its root stays where it was made; the child <see cref="mesh"/> walks and carries the collider.
/// </summary>
public abstract partial class ObjectActor : NetworkBehaviour, IDisposable
{
    public enum ObjectState : byte { none, stay, walk, strike, die, dead, limbo }

    static int started;

    // ---- set on the template
    public SceneObject mesh = null!;
    public SceneObject? sensor;

    /// <summary>Only what players command has marks on the ground.</summary>
    public RangeMarks? RangeMarks;
    public Transform infoPosition = null!, targetPoint = null!;
    public GameVars.TypeOfActor type = GameVars.TypeOfActor.undefined;
    public GameVars.TypeOfCategory typeCategory;
    public GameVars.TypeOfHero heroType = GameVars.TypeOfHero.undefined;
    public Weapon?[] weapons = [];
    public string objectName = "";

    /// <summary>A figure of the tutorial that stands where it was put.</summary>
    public bool TutorialActor;

    // ---- state
    public ObjectState objectState;
    public GameVars.GameTeam gameTeam;
    public bool dead, freezed, invulnerable, catapultActive, inTransition, isBot, isHealingEnabledInFountain;
    public bool attackable = true;
    public int networkID, playerID, myID;
    public StatsData statsData = new(new PlayerInfo());
    public Transform meshTransform = null!;
    public Weapon? currentWeapon;
    public ObjectActor? attackTarget;

    /// <summary>The unit that gets the credit for this one's hits.</summary>
    public ObjectActor? OverrideWeaponOwner;

    // ---- who is near, kept by the controller's sensor
    public readonly List<ObjectActor> buildingTargets = [], minionTargets = [], heroTargets = [], plantTargets = [], npcTargets = [];
    public readonly List<ObjectActor> ActorsAround = [];
    public readonly List<SceneObject> CoinsAround = [];

    /// <summary>What a lane minion marches to, in order.</summary>
    public List<ObjectActor> staticTargets = [];
    public ObjectActor? currentStaticTarget;

    public HeroProxy? HeroProxy { get; private set; }
    public Collider? MeshCollider { get; set; }
    public Weapon? ActiveWeapon { get; set; }
    public AttackOnStay? GetAttackOnStay { get; set; }

    public event Action<GameVars.GameTeam>? OnGameOver;
    public event Action? OnSelection, OnUnselection, OnPushedOver;
    public event Action<string, string, bool>? OnShowMessage;
    public event Action<string>? OnStatusReportReceived;
    public event Action<Vector3, GameVars.AlertType>? OnAlertMessage;
    public event Action<Manhole.ActorInTeleportStatus>? OnUseTeleport;
    public event Action<IDedicatedWeaponEffect>? OnDedicatedWeaponEffect;

    /// <summary>Each unit of the scene, those that wait in a pool included: to look through the whole scene takes a hundred times as long.</summary>
    private protected static readonly List<ObjectActor> all = [];
    public static IReadOnlyList<ObjectActor> All => all;

    protected override void Created()
    {
        base.Created();
        all.Add(this);
        Owed = new(this);
        if (mesh != null)
        {
            meshTransform = mesh.Transform;
            MeshCollider = mesh.Get<Collider>();
            HeroProxy = mesh.Get<HeroProxy>();
        }
        // Only where targets are chosen does a unit notice who is near.
        if (NetworkUtils.IsClient && !this.IsBuilding())
            sensor?.SetActive(false);
        foreach (var weapon in weapons)
            if (weapon != null)
                weapon.owner ??= this;
        initializeAttributes();
    }

    protected override void Enabled()
    {
        base.Enabled();
        toldHealth = default;
        if (NetworkUtils.IsServer && this is not ControlPoint)
            Health.ChangedAndMax += Health_ChangedAndMax;
        else
            healthBarController.OrNull()?.RegisterEvents(this);
        if (NetworkUtils.IsServerOrDebug)
            Run(autoregeneration());
    }

    protected override void Disabled()
    {
        if (NetworkUtils.IsServer && this is not ControlPoint)
            Health.ChangedAndMax -= Health_ChangedAndMax;
        else if (healthBarController != null)
        {
            healthBarController.show(false);
            healthBarController.UnregisterEvents(this);
            healthBarController.DeactivateHPBar();
        }
        Owed.ReturnAll();
        base.Disabled();
    }

    /// <summary>In its first step a unit reads its own numbers, its weapons too. Whoever wants others sets them after that.</summary>
    public void OnceItHasBegun(Action change)
    {
        Run(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.Until(() => HasBegun);
            change();
        }
    }

    internal bool HasBegun => myID != 0;

    protected override void Started()
    {
        base.Started();
        myID = ++started;
        if (NetworkUtils.IsServer)
            EchoAttributes();
        if (weapons.Length > 0 && weapons[0] != null)
            currentWeapon = weapons[0];
        setActorIcon();
        setHPbarController();
        setRespawnEffect();
        setLevelUpEffect();
        if (GameVars.spectateMode)
            statsData.OnLevel += ChangeLevelForSpectate;
        SetTeamLayer(gameTeam);
        skinChanger(gameTeam);
        InGameGUI.OnUIInitialized += SetUI;
    }

    protected override void Step()
    {
        if (GameVars.GameBlocked || dead || this is not HeroInfo hero)
            return;
        var target = hero.AttackTarget2;
        attackTarget = target == null || target == hero.groundTarget || target.Parent == null ? null : target.Parent.Get<ObjectActor>();
    }

    protected override void Frame()
    {
        if (NetworkUtils.IsServer)
            return;
        PlaceInInterface();
        if (shown != LookHere)
            Show(); // a late guest learns only now which side is his
    }

    protected override void Destroyed()
    {
        all.Remove(this);
        InGameGUI.OnUIInitialized -= SetUI;
        statsData.OnLevel -= ChangeLevelForSpectate; // the figures outlive the match
        actorIcon.OrNull()?.Destroy();
        healthBarController.OrNull()?.DestroyHPBar();
        // Others may hold him for long, but not all whom he has met.
        attackTarget = OverrideWeaponOwner = currentStaticTarget = hitOwner = LastHeroHit = null;
        LastDeathInfo.SetDeathInfo(null);
        base.Destroyed();
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>The controller on the model, or none.</summary>
    public vkf_base? GetVKF()
    {
        if (!IsDestroyed)
            return mesh.OrNull()?.Get<vkf_base>();
        Log.Warning($"{Object.Name} has been destroyed!!!");
        return null;
    }

    public float GetBasicDps() => weapons.Length == 0 || weapons[0] == null ? 0 : weapons[0]!.damage * attackSpeed / 1000;

    public bool isMyHero() =>
        NetworkUtils.IsDebug ? this.IsMe() && !isBot && !TutorialActor : View.IsMine;

    /// <summary>Applies the present state: heroes hand it to their controller.</summary>
    public abstract void updateState();

    public void updateAnimatorSpeed(float _)
    {
        if (GetVKF() is { } controller)
            controller.updateAnimatorSpeed();
        else
            Log.Warning($"NULL updateAnimatorSpeed for {Object.Name}");
    }

    [Remote(From.Server)]
    public void SetTeam(GameVars.GameTeam team)
    {
        gameTeam = team;
        SetTeamLayer(team);
        skinChanger(team);
        if (NetworkUtils.IsServer)
        {
            TellOthers(nameof(SetTeam), team);
            TellSpectators(nameof(SetTeam), team);
            return;
        }
        UpdateHealthBarColor();
        UpdateIconOnMinimapColor();
        actorIcon.OrNull()?.SetActive(true);
    }

    public void SetTeamLayer(GameVars.GameTeam team)
    {
        if (mesh == null)
            return;
        mesh.Layer = Layers.Of(team.ToString());
        if (mesh.Tag != Tags.CONTROLPOINT)
            mesh.Tag = Tags.ACTOR;
    }

    /// <summary>Friends and foes wear the colours of the viewer's side. Minions show in them also behind a roof.</summary>
    public virtual void skinChanger(GameVars.GameTeam team)
    {
        Wear(mesh, team);
        if (this.IsMinion() && mesh != null)
            foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true))
                figure.Beacon = SideColours.Of(team);
    }

    protected static void Wear(SceneObject? model, GameVars.GameTeam team)
    {
        if (model == null)
            return;
        foreach (var figure in model.GetAll<Figure>(alsoInactive: true))
            if (figure.Object.Tag is not (Tags.VFX or Tags.VFX_ALWAYS_VISIBLE))
                figure.TeamColour = TeamColours.Of(team);
    }

    /// <summary>The match interface has come, or come anew: icon and bar find their places.</summary>
    public virtual void SetUI()
    {
        setActorIcon();
        setHPbarController();
        SetTeamLayer(gameTeam);
        skinChanger(gameTeam);
    }

    /// <summary>Mostly the room has told the level already, with figures that know of the hero's items.</summary>
    public void ChangeLevelForSpectate(int newLevel)
    {
        if (newLevel == level)
            return;
        level = newLevel;
        Health.updateMaxHealth();
    }

    public void AddDedicatedWeaponEffect(IDedicatedWeaponEffect effect) => OnDedicatedWeaponEffect?.Invoke(effect);
    public void UseTeleportForTransport(Manhole.ActorInTeleportStatus status) => OnUseTeleport?.Invoke(status);
    public void OnPushedOverCall() => OnPushedOver?.Invoke();
    [Remote(From.Server)] public void InvokeOnSelection() => OnSelection?.Invoke();
    [Remote(From.Server)] public void InvokeOnUnselection() => OnUnselection?.Invoke();

    // ---- telling other peers; nobody is told anything in local play

    /// <summary>A unit that is gone, or rests in its pool, has nobody to tell.</summary>
    protected internal void TellOthers(string call, params object?[] values)
    {
        if (NetworkUtils.IsServer && !IsDestroyed && View.Id != 0)
            View.Call(call, To.Others, values);
    }

    /// <summary>Bots have nobody to tell, and minions belong to the server itself.</summary>
    protected void TellOwner(string call, params object?[] values)
    {
        if (NetworkUtils.IsServer && !isBot && View.Owner != Player.Server)
            View.Call(call, To.Owner, values);
    }

    protected void TellSpectators(string call, params object?[] values)
    {
        if (NetworkUtils.IsServer && SpectatorsManager.Instance is { } manager)
            foreach (var spectator in manager.Spectators)
                View.Call(call, spectator, values);
    }

    /// <summary>Those who have the hero's buttons before them: his player, and whoever watches.</summary>
    protected void TellViewers(string call, params object?[] values)
    {
        TellOwner(call, values);
        TellSpectators(call, values);
    }

    protected void TellServer(string call, params object?[] values)
    {
        if (NetworkUtils.IsClient)
            View.Call(call, To.Server, values);
    }

    // ---- messages and reports

    [Remote(From.Server)] public void showMessage(string spriteName, string message) => OnShowMessage?.Invoke(spriteName, message, false);

    /// <summary>A main base has fallen. The argument is the team that lost.</summary>
    [Remote(From.Server)] public void showGameOverScreen(GameVars.GameTeam loser) => OnGameOver?.Invoke(loser);

    [Remote(From.Server)]
    public void sendAlertMessage(GameVars.GameTeam team, Vector3 position, GameVars.AlertType alert)
    {
        if (team == GameVars.gameTeam)
            OnAlertMessage?.Invoke(position, alert);
    }

    /// <summary>Reaches the players of the unit's own side, whatever team the call names, and once a second at most.</summary>
    [Remote(From.Owner)]
    public void sendAlertMessageToServer(GameVars.GameTeam team, Vector3 position, GameVars.AlertType alert)
    {
        const float pause = 1;
        if (!NetworkUtils.IsServer || Clock.Time < nextAlert || !Enum.IsDefined(alert))
            return;
        nextAlert = Clock.Time + pause;
        foreach (var friend in GameVars.heroesList)
            if (friend.gameTeam == gameTeam && friend.View.Owner != Player.Server)
                View.Call(nameof(sendAlertMessage), friend.View.Owner, gameTeam, position, alert);
    }

    float nextAlert;

    /// <summary>Asks the room how it sees this hero; the answer comes as <see cref="OnStatusReportReceived"/>.</summary>
    [Remote(From.Owner)]
    public void GetHeroReport()
    {
        TellServer(nameof(GetHeroReport));
        TellOwner(nameof(HeroReport), StateInfoReportUtil.GetStatus(this));
    }

    [Remote(From.Server)] public void HeroReport(string report) => OnStatusReportReceived?.Invoke(report);

    [Remote(From.Server)]
    public void updateHeroInfo(float health, bool dead, ObjectState state)
    {
        if (!NetworkUtils.IsDebug && !View.IsMine)
            return;
        this.health = health;
        (objectState, this.dead) = (state, dead);
        updateState();
    }
}
