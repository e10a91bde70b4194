using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The match interface: who is where, how the own hero does, and everything to command it with.
/// </summary>
public sealed class InGameGUI : Pane, IDisposable
{
    const float gameOverFadeTime = 0.4f;

    readonly MainHealthUI mainHealthUI = new();
    readonly GameInfo gameInfo;
    readonly BigBossHealthUI bigBoss;
    readonly HallAlarm hallAlarm;

    /// <summary>What comes below the clock for a while. The alarm stands above all of it.</summary>
    readonly Pane belowClock;
    readonly DetonationTimerUI detonationTimer;
    readonly RespawnHero respawnHeroMessage;
    readonly HealthBarControllerMinimapUI attackHpBar;
    readonly HudMessage heroKillsInfo, bigMessage, centralMessage;
    readonly HeroControls controls;
    readonly PassiveWeaponEffect passives;
    readonly ItemBuyIngamePanel items;
    readonly ShopPanel plants;
    readonly StickerChatMessageDisplay stickers;
    readonly StickerChatSelectPanel stickerChoice;
    readonly Chat chat;
    readonly Button cameraLockUI;
    readonly GameQuestUIManager quests;
    readonly HitEdge hitEdge;
    readonly NetworkSign networkSign;
    readonly BatterySign batterySign;
    readonly Element GameOverFade, statistic, corner, purse, roomIsSilent;
    readonly StatisticPanel figures;
    readonly StatsInfoPanel statsInfoPanel;
    readonly MatchMenu menu;
    readonly StateInfoReport stateReport;
    readonly StatisticPanelRespawnControl respawnTimers;
    readonly ImageEffectsFactory imageEffects;
    readonly FirstSteps firstSteps;
    HeroInfo? mainHeroInfo;
    Movement? greying;

    /// <summary>The interface is ready, or was laid out anew.</summary>
    public static event Action? OnUIInitialized;

    public event Action? OnLeaveMatch, OnCameraButton, OnPlant;
    public event Action<HeroInfo>? OnHeroPicked;

    public InGameGUI(Canvas canvas) : base("InGameGUI")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        Children =
        [
            new Vignette(),
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var bars),
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var ownBar),
            new HitEdge().As(out hitEdge),
            new IceHallImageEffect().As(out var ice),
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var imageEffectsHolder),
            new GameInfo { HeroPicked = hero => OnHeroPicked?.Invoke(hero) }.As(out gameInfo),
            new FlagsUIController().As(out var flags),
            new GameQuestUIManager().As(out quests),
            new DetonationTimerUI().As(out detonationTimer),
            new Navigator(Panels).As(out var navigator),
            new HallAlarm(Panels).As(out hallAlarm),
            new HeroControls(mainHealthUI).As(out controls),
            new PassiveWeaponEffect { Dock = Dock.BottomCentre, Position = new(0, 160) }.As(out passives),
            new ItemBuyIngamePanel { IsActive = !GameVars.spectateMode }.As(out items),
            new ShopPanel { IsActive = !GameVars.spectateMode }.As(out plants),
            new Column
            {
                Gap = Theme.GapSmall, Align = Align.Start,
                Children =
                [
                    new HealthBarControllerMinimapUI { IsFree = true }.As(out attackHpBar),
                    new Row
                    {
                        Gap = 5, Padding = (4, 0), IsActive = !GameVars.spectateMode,
                        Children = [.. Enum.GetValues<AlertType>().Select(Signal), .. Words()]
                    },
                    new Minimap().As(out var minimap),
                ],
            }.As(out corner),
            new Row
            {
                Dock = Dock.TopRight, Position = new(-10, -10), Gap = Theme.GapSmall,
                Children =
                [
                    new GoldPot { IsActive = !GameVars.spectateMode }.As(out var gold),
                    new Button
                    {
                        Name = "camera", Icon = Pictures.CameraLock, Style = Theme.Quiet with { IconSize = 22 }, Size = new(44, 44),
                        Clicked = () => OnCameraButton?.Invoke()
                    }.As(out cameraLockUI),
                    new Button
                    {
                        Name = "open menu", Icon = Pictures.Menu, Style = Theme.Quiet with { IconSize = 22 }, Size = new(44, 44),
                        Clicked = () => menu!.showHide(true)
                    },
                ],
            }.As(out purse),
            new Row
            {
                Dock = Dock.BottomRight, Position = new(-8, 3), Gap = 6, Children =
                [
                    new BatterySign().As(out batterySign), new NetworkSign { Name = "speed", Clicked = () => stateReport!.Tap() }.As(out networkSign),
                ],
            },
            new SideKillsNotificationsController { Dock = Dock.TopRight, Position = new(-10, -66) }.As(out var sideNotifs),
            new StickerChatMessageDisplay { Dock = Dock.Left }.As(out stickers),
            new Chat().As(out chat),
            new StickerChatSelectPanel { IsActive = false }.As(out stickerChoice),
            new Pane
            {
                Dock = Dock.Fill, PassesPointer = true,
                Children =
                [
                    new BigBossHealthUI().As(out bigBoss),
                    new HudMessage(Theme.Heading with { Outline = 0.08f }, new(0, -166)).As(out heroKillsInfo),
                    new HudMessage(Theme.Title, new(0, -180)) { ReplacesOld = true }.As(out bigMessage),
                    new HudMessage(Theme.Title with { Size = 60 }, new(0, -230)) { ReplacesOld = true }.As(out centralMessage),
                    new TopKillsNotificationsController { Position = new(0, -62) }.As(out var topNotifs),
                    new RespawnHero().As(out respawnHeroMessage),
                    new FirstSteps(() => items.OnOffer ?? plants.OnOffer).As(out firstSteps),
                ],
            }.As(out belowClock),
            SilentRoom().As(out roomIsSilent),
            new Element
            {
                Back = Theme.Panel, Padding = 20, PassesPointer = true, IsActive = false, Children = [new StatisticPanel().As(out figures)]
            }.As(out statistic),
            new StatsInfoPanel().As(out statsInfoPanel),
            new TextCursorMessage { Below = controls.GliderButton },
            new StateInfoReport().As(out stateReport),
            new MatchMenu(onLeaveMatchButton).As(out menu),
            new MessageBox().As(out var question),
            new Element { Dock = Dock.Fill, Back = new() { Fill = Colour.Black, Corner = 0 }, Alpha = 0 }.As(out GameOverFade),
        ];
        HealthbarsHolder = bars;
        HealthbarsHolder4Me = ownBar;
        Minimap = minimap;
        goldLabel = gold;
        _Navigator = navigator;
        flagController = flags;
        IceHall = ice;
        (MyTopNotifs, MySideNotifs) = (topNotifs, sideNotifs);
        heroKillsInfo.Above = [respawnHeroMessage, firstSteps];
        mainHealthUI.FaceClicked = statsInfoPanel.ShowStats;
        plants.UsePlant = () => OnPlant?.Invoke();
        respawnTimers = Add(new StatisticPanelRespawnControl());
        imageEffects = imageEffectsHolder.Add<ImageEffectsFactory>();
        controls.StickShown += MakeRoomForStick;
        MakeRoomForStick(HeroControls.NeedsStick);
        GameOverFade.SetActive(false);
        canvas.Put(this);
        Add<InputKeyManager>();
        InputKeyManager.Register(this);
        // Its own key closes it too.
        Add(new PanelKeyShortcut { keys = [new(ActionKeys.Info, statsInfoPanel)], restrictPanels = [statsInfoPanel, menu, question] });
        InGameUtils.RegisterInGameGUI(this);
        Statistics.Instance.OnNewHeroAdded += AddPlayer;
        // In a room the others may be here before the own hero, and the interface comes with that one.
        GameVars.heroesList.ForEach(AddPlayer);
        OnUIInitialized?.Invoke();
    }

    /// <summary>Lies over everything that can't be commanded meanwhile.</summary>
    static Element SilentRoom() => new()
    {
        Dock = Dock.Fill, Back = new() { Fill = Theme.Ground.With(0.62f), Corner = 0 }, PassesPointer = true,
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Position = new(0, 90), Padding = (30, 16), Gap = 4, Align = Align.Centre, Back = Theme.Panel,
                Children =
                [
                    new Label { Key = "room_silent", Style = Theme.Heading },
                    new Label { Key = "bot_plays", Style = Theme.Body, IsActive = !GameVars.spectateMode },
                ],
            },
        ],
    };

    /// <summary>Calls the team to where the camera looks.</summary>
    Button Signal(AlertType type) => new()
    {
        Name = $"signal {type.ToString().ToLowerInvariant()}", Icon = ActionAlertsMinimap.PictureOf(type),
        Style = Theme.Quiet with { IconSize = 18 }, Size = new(36, 32), Clicked = () => Minimap.SignalOnMinimap(type),
    };

    /// <summary>Writes to the others, or shows them a sticker.</summary>
    Button[] Words() =>
    [
        new() { Name = "talk", Icon = Icons.Chat, Style = Theme.Quiet with { IconSize = 18 }, Size = new(36, 32), Clicked = () => chat.focusChat() },
        new()
        {
            Name = "choose sticker", Style = Theme.Quiet, Size = new(36, 32), Clicked = () => stickerChoice.ShowHideStickerPanel(),
            Children = [new Image(Pictures.Sticker(0)) { Dock = Dock.Centre, Size = new(22), PassesPointer = true }],
        },
    ];

    public Pane HealthbarsHolder { get; }
    public Pane HealthbarsHolder4Me { get; }
    public Minimap Minimap { get; }
    public TopKillsNotificationsController MyTopNotifs { get; }
    public SideKillsNotificationsController MySideNotifs { get; }
    public GoldPot goldLabel { get; }
    public IceHallImageEffect IceHall { get; }
    public HeroControls Controls => controls;

    public FlagsUIController flagController { get; }

    /// <summary>Shows the way to an objective.</summary>
    public Navigator _Navigator { get; }

    public void Dispose()
    {
        Statistics.Instance.OnNewHeroAdded -= AddPlayer;
        gameInfo.Forget();
        unsetMyHero();
        InGameUtils.RegisterInGameGUI(null);
        Destroy();
    }

    /// <summary>What lies on the picture, always or for a while.</summary>
    void Panels(List<Element> all)
    {
        all.Add(corner);
        all.Add(purse);
        all.Add(items);
        all.Add(plants);
        all.Add(quests);
        all.AddRange(gameInfo.Children);
        all.AddRange(controls.Children);
        all.AddRange(MySideNotifs.Children);
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh(Vector3 cameraTarget)
    {
        BarRoom.Arrange(HealthbarsHolder4Me, HealthbarsHolder);
        Minimap.SetCameraFrame(cameraTarget);
        gameInfo.Refresh();
        bigBoss.Refresh();
        flagController.Refresh();
        detonationTimer.Refresh();
        _Navigator.Refresh();
        hallAlarm.Refresh();
        Minimap.WarnsOfHall = hallAlarm.IsShown;
        belowClock.Position += new Vector2(0, (hallAlarm.IsShown ? -HallAlarm.Tall : 0) - belowClock.Position.Y) * MathF.Min(1, 10 * Clock.RealDelta);
        networkSign.Refresh();
        batterySign.Refresh();
        MySideNotifs.Refresh();
        roomIsSilent.SetActive(ClientRoomCommunicator.IsSilent);
        attackHpBar.Refresh();
        controls.Refresh();
        if (items.IsActive)
            items.Refresh();
        if (plants.IsActive)
            plants.Refresh();
        firstSteps.Refresh(hallAlarm.IsShown ? null : mainHeroInfo); // there is no time to read then
        IceHall.Refresh();
        mainHealthUI.Refresh();
        if (mainHeroInfo?._shop is { } shop)
            goldLabel.Value = shop.goldInPot;
        goldLabel.Refresh(plants.Payable >= 0);
        if (statistic.IsActive)
            figures.Refresh(mainHeroInfo);
        if (statsInfoPanel.isDisplayed)
            statsInfoPanel.Refresh(mainHeroInfo);
    }

    /// <summary>The thumb's corner is the lower left one; otherwise the minimap is least in the way there, where the own base lies.</summary>
    void MakeRoomForStick(bool isShown)
    {
        (corner.Dock, corner.Position) = isShown ? (Dock.TopLeft, new(10, -10)) : (Dock.BottomLeft, new Vector2(10, 10));
        // Beside the minimap, which stays where it is.
        quests.Position = new(10, isShown ? -358 : -10);
        (attackHpBar.Dock, attackHpBar.Position) =
            isShown ? (new(Anchor.At(1, 1), new(0, 1)), new(8, -60)) : (new Dock(Anchor.At(0, 1), default), new Vector2(4, 6));
        plants.MakeRoom(forStick: isShown);
        stickers.Position = new(isShown ? 312 : 10, isShown ? 48 : 150);
        (chat.Dock, chat.Position) = isShown ? (Dock.TopLeft, new(240, -66)) : (Dock.BottomLeft, new Vector2(10, 276));
        (stickerChoice.Dock, stickerChoice.Position) = isShown ? (Dock.TopLeft, new(240, -66)) : (Dock.BottomLeft, new Vector2(240, 56));
    }

    public bool IsMenuOpen => menu.isDisplayed || MessageBox.instance is { IsActive: true };

    /// <summary>Closes what is open, and otherwise opens the menu.</summary>
    [OnInput(Key.Escape)]
    void onShowSettings()
    {
        if (!IsActive)
            return;
        if (statsInfoPanel.isDisplayed)
            statsInfoPanel.showHide(false);
        else if (MessageBox.instance is not { IsActive: true }) // a question comes first
            menu.showHide(!menu.isDisplayed);
    }

    [OnInput(Key.Enter)]
    void onChat()
    {
        if (!IsMenuOpen)
            chat.Enter();
    }

    [OnInput(Key.KeypadEnter)] void onChatByKeypad() => onChat();

    /// <summary>Everybody's figures, as long as the key is held.</summary>
    [OnInput(Key.Tab)]
    void onShowInfo()
    {
        figures.Fill();
        statistic.SetActive(true);
        statistic.Animate(Theme.Slide, t => statistic.Alpha = t);
    }

    [OnInput(Key.Tab, KeyEvent.InputType.KeyUp)]
    void onHideInfo() => statistic.SetActive(false);

    // ---- the hero it serves

    public void setMyHero(HeroInfo hero)
    {
        unsetMyHero();
        mainHeroInfo = gameInfo.Watched = hero;
        hero.Health.ChangedAndMax += mainHealthUI.setHealth;
        hero.Health.ChangedAndMax += hitEdge.Feel;
        hero.DamageRecieved += hitEdge.Turn;
        hero.Experience.ChangedAndMax += setMyXPValues;
        hero.Level.Changed += setMyLevel;
        hero.OnSetRespawnCounterTime += SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd += respawnHeroMessage.CountdownEnd;
        hero.OnDeath += TakeColours;
        hero.OnAlive += GiveColours;
        hero.OnActorAttacked += attackHpBar.OnAttack;
        hero.OnStatus += ShowStatus;
        mainHealthUI.SetHero(hero);
        if (GameVars.wReport)
            stateReport.PrintHeroReportClient();
        mainHealthUI.setHealth(hero.health, hero.maxHealth);
        setMyXPValues(hero.Experience.Value, hero.Experience.MaxValue);
        setMyLevel(hero.level);
        Minimap.setMinimapRotation(hero.gameTeam);
        controls.Bind(hero);
        items.Initialise(hero);
        plants.setShopPlayer(hero);
    }

    public void unsetMyHero()
    {
        if (mainHeroInfo is not { } hero)
            return;
        hero.Health.ChangedAndMax -= mainHealthUI.setHealth;
        hero.Health.ChangedAndMax -= hitEdge.Feel;
        hero.DamageRecieved -= hitEdge.Turn;
        hero.Experience.ChangedAndMax -= setMyXPValues;
        hero.Level.Changed -= setMyLevel;
        hero.OnSetRespawnCounterTime -= SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd -= respawnHeroMessage.CountdownEnd;
        hero.OnDeath -= TakeColours;
        hero.OnAlive -= GiveColours;
        hero.OnActorAttacked -= attackHpBar.OnAttack;
        hero.OnStatus -= ShowStatus;
        passives.removeAllWeaponsInEffectPanel();
        respawnHeroMessage.CountdownEnd();
        GiveColours(hero);
        mainHeroInfo = gameInfo.Watched = null;
        controls.Unbind();
        items.Forget();
        plants.setShopPlayer(null);
        mainHealthUI.setNoHero();
    }

    public void ActivateGameQuestManagerUI(IGameQuestManager manager) => quests.Init(manager);

    void setMyXPValues(float value, float maxValue) => mainHealthUI.setMyXPValues(mainHeroInfo!.level > 11 ? 1 : value / maxValue);
    void setMyLevel(float level) => mainHealthUI.setMyLevel((int)level);
    void SetRespawnCounterTime(float seconds) => respawnHeroMessage.SetTimeText((int)MathF.Round(seconds));

    void ShowStatus(string kind, float seconds, bool harms)
    {
        if (seconds > 0)
            passives.addWeaponInEffectPanel(kind, seconds, harms);
        else
            passives.removeWeaponInEffectPanel(kind);
    }

    void AddPlayer(HeroInfo hero)
    {
        hero.OnShowMessage -= showKillInfo;
        hero.OnShowMessage += showKillInfo;
        hero.respawnTimerControl = respawnTimers;
        gameInfo.AddPlayer(hero);
        statsInfoPanel.AddPlayer(hero);
    }

    /// <summary>To the dead, the world is grey.</summary>
    void TakeColours(ObjectActor hero)
    {
        if (!hero.isMyHero())
            return;
        ToGrey(0.75f, 0.8f);
        passives.removeAllWeaponsInEffectPanel();
    }

    void GiveColours(ObjectActor hero) => ToGrey(0, 0.4f);

    void ToGrey(float goal, float seconds)
    {
        if (Camera.Main is not { } camera)
            return;
        var from = camera.Greyness;
        greying?.Stop();
        greying = this.Animate(seconds, t => camera.Greyness = from + (goal - from) * t);
    }

    // ---- messages

    public void ShowBigMessage(string text, float holdForSeconds) => bigMessage.DisplayMessage(text, holdForSeconds);
    public void ShowCentralMessage(string text, float holdForSeconds) => centralMessage.DisplayMessage(text, holdForSeconds);
    public void ShowHelp() =>
        heroKillsInfo.DisplayMessage($"{Localization.Localize("help_move")}\n{string.Format(Localization.Localize("help_abilities"), ActionKeys.Names)}", 6);
    public void showKillInfo(string spriteName, string message, bool immediate) => heroKillsInfo.DisplayMessage(message, 1.6f, immediate);

    /// <summary>Long enough to read a name.</summary>
    public void TellOfPlayer(string message) => heroKillsInfo.DisplayMessage(message, 3.5f);

    // ---- visibility

    /// <summary>The edges of the screen light up when the own hero is hurt; some abilities leave pictures there.</summary>
    public void Flash(string effect)
    {
        if (effect == HitEdge.Hit)
            hitEdge.Flash();
        else
            imageEffects.CreateWeaponEffect(effect);
    }

    public void EnableTwitchEventsList(Action end) => Put(new TwitchEventsList(end));

    /// <summary>A new player has enough to look at.</summary>
    public void HidePlantsUI() => plants.SetActive(false);

    /// <summary>Lessons begin with the hero alone, and bring each part when its turn comes. Only the way out is always there.</summary>
    public void BeginLessons()
    {
        foreach (var part in (Element[])[gameInfo, corner, items, plants, quests, goldLabel, cameraLockUI, MySideNotifs])
            part.SetActive(false);
    }

    /// <summary>While one thing is learned after the other, quests and what others say wait.</summary>
    public void KeepCalm(bool isCalm) => quests.Alpha = stickers.Alpha = isCalm ? 0 : 1;

    public void ShowPurse() => goldLabel.SetActive(true);
    public void ShowPlantsUI() => plants.SetActive(true);
    public ShopPanel PlantsUI => plants;

    public void ShowHealthBars(bool show) => HealthbarsHolder.IsOn = HealthbarsHolder4Me.IsOn = show;

    /// <summary>A main base has fallen: nothing is left to command, and all may see it in colour.</summary>
    public void EndOfFight(GameVars.GameTeam winner)
    {
        ShowHealthBars(false);
        respawnHeroMessage.CountdownEnd();
        ToGrey(0, 0.4f);
        foreach (var part in (Element[])[controls, items, plants, corner, quests])
            part.AlphaTo(0, 0.4f, done: () => part.SetActive(false));
        // Players get a page of their own for it.
        if (GameVars.spectateMode)
            Transform.After(MapFollow.GAME_OVER_ANIMATION_DELAY,
                () => ShowCentralMessage(Localization.Localize(winner == GameVars.GameTeam.TeamA ? "blue_wins" : "red_wins"), 10));
    }

    public void setCameraLock(bool locked) => cameraLockUI.Icon = locked ? Pictures.CameraLock : Pictures.CameraFree;

    void onLeaveMatchButton() =>
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("LEAVEMATCH"), GameVars.spectateMode ? Localization.Localize("stop_watching")
            : AwayCost.Ask(UITutorialControl.instance.OrNull() is null ? "AREYOUSUREYOUWANNALEAVEGAME" : "leave_lesson", GameVars.gameMode), leave =>
        {
            if (leave)
                OnLeaveMatch?.Invoke();
        });

    /// <summary>The screen goes dark before the result.</summary>
    public IEnumerator<Wait> showGameOverScreen()
    {
        GameOverFade.SetActive(true);
        GameOverFade.Animate(gameOverFadeTime, t => GameOverFade.Alpha = t);
        yield return Wait.Seconds(gameOverFadeTime);
    }
}
