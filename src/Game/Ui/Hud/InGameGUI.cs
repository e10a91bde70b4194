using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The match interface: who is where, how the own hero does, and everything to command it with.
/// </summary>
public sealed partial class InGameGUI : Pane, IDisposable
{
    const float gameOverFadeTime = 0.4f;

    readonly HitEdge hitEdge = new();
    readonly Pane pictures = WholePane(), questLayer = WholePane();
    readonly GameInfo gameInfo;
    readonly GameQuestUIManager quests = new();
    readonly DetonationTimerUI detonationTimer = new();
    readonly HallAlarm hallAlarm;
    readonly MainHealthUI mainHealthUI = new();
    readonly PassiveWeaponEffect passives = new() { Dock = Dock.BottomCentre, Position = new(0, 160) };
    readonly ItemBuyIngamePanel items = new() { IsActive = !GameVars.spectateMode };
    readonly ShopPanel plants = new() { IsActive = !GameVars.spectateMode };
    readonly TalkCorner talk = new();
    readonly MapCorner map;
    readonly PurseCorner purse;
    readonly BatterySign batterySign = new();
    readonly NetworkSign networkSign;
    readonly BelowClock belowClock;
    readonly SilentRoom silentRoom = new();
    readonly StatisticPanel figures = new();
    readonly Element statistic;
    readonly StatsInfoPanel statsInfoPanel = new();
    readonly StateInfoReport stateReport = new();
    readonly MatchMenu menu;
    readonly Element GameOverFade = new() { Dock = Dock.Fill, Back = new() { Fill = Colour.Black, Corner = 0 }, Alpha = 0, IsActive = false };
    readonly StatisticPanelRespawnControl respawnTimers;
    readonly ImageEffectsFactory imageEffects;
    MessageBox.Message? leaving;

    /// <summary>The interface is ready, or was laid out anew.</summary>
    public static event Action? OnUIInitialized;

    public event Action? OnLeaveMatch, OnCameraButton, OnPlant;
    public event Action<HeroInfo>? OnHeroPicked;

    public InGameGUI(Canvas canvas) : base("InGameGUI")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        MessageBox question = new();
        gameInfo = new() { HeroPicked = hero => OnHeroPicked?.Invoke(hero) };
        (_Navigator, hallAlarm) = (new(PanelsAndAlarm), new(Panels));
        Controls = new(mainHealthUI);
        map = new(talk);
        menu = new(onLeaveMatchButton);
        purse = new(() => OnCameraButton?.Invoke(), OpenMenu);
        networkSign = new() { Name = "speed", Clicked = stateReport.Tap };
        belowClock = new(() => items.OnOffer ?? plants.OnOffer);
        statistic = new() { Back = Theme.Panel, Padding = 20, PassesPointer = true, IsActive = false, Children = [figures] };
        questLayer.Children = [quests];
        Children =
        [
            new Vignette(), HealthbarsHolder, HealthbarsHolder4Me, hitEdge, IceHall, pictures,
            gameInfo, _Navigator, hallAlarm, flagController, detonationTimer, // the alarm jumps up behind what stands beside it
            Controls, passives, talk.Lines, questLayer, plants, items, map, purse, // with the stick, all that elixir buys opens over the plants
            new Row { Dock = Dock.BottomRight, Position = new(-8, 3), Gap = 6, Children = [batterySign, networkSign] },
            MySideNotifs, talk, belowClock,
            silentRoom, statistic, statsInfoPanel, new TextCursorMessage { Below = Controls.GliderButton }, stateReport, menu, question, GameOverFade,
        ];
        mainHealthUI.FaceClicked = statsInfoPanel.ShowStats;
        // All that elixir buys and what the player says need the same place.
        (talk.Begins, items.ListOpened) = (() => items.CloseList(), () => talk.CloseStickers());
        plants.UsePlant = () => OnPlant?.Invoke();
        respawnTimers = Add(new StatisticPanelRespawnControl());
        imageEffects = pictures.Add<ImageEffectsFactory>();
        Controls.StickShown += MakeRoomForStick;
        Controls.AbilitiesShown += show => plants.SetActive(show && OffersPlants); // nothing is planted from the air
        MakeRoomForStick(HeroControls.NeedsStick);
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

    static Pane WholePane() => new() { Dock = Dock.Fill, PassesPointer = true };

    public Pane HealthbarsHolder { get; } = WholePane();
    public Pane HealthbarsHolder4Me { get; } = WholePane();
    public IceHallImageEffect IceHall { get; } = new();
    public FlagsUIController flagController { get; } = new();

    /// <summary>Shows the way to an objective.</summary>
    public Navigator _Navigator { get; }
    public HeroControls Controls { get; }
    public SideKillsNotificationsController MySideNotifs { get; } = new() { Dock = Dock.TopRight, Position = new(-10, -66) };
    public TopKillsNotificationsController MyTopNotifs => belowClock.Kills;
    public Minimap Minimap => map.Minimap;
    public GoldPot goldLabel => purse.Gold;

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
        all.Add(map);
        all.Add(purse);
        all.Add(items);
        all.Add(plants);
        all.Add(quests);
        all.Add(flagController);
        all.Add(detonationTimer);
        all.Add(hallAlarm.Plate);
        all.AddRange(belowClock.Plates);
        all.AddRange(gameInfo.Children);
        all.AddRange(Controls.Children);
        all.AddRange(MySideNotifs.Children);
    }

    /// <summary>The town hall may lie in the same direction as the objective.</summary>
    void PanelsAndAlarm(List<Element> all)
    {
        Panels(all);
        if (hallAlarm.Badge is { } badge)
            all.Add(badge);
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh(Vector3 cameraTarget)
    {
        BarRoom.Arrange(HealthbarsHolder4Me, HealthbarsHolder);
        Minimap.SetCameraFrame(cameraTarget);
        gameInfo.Refresh();
        flagController.Refresh();
        detonationTimer.Refresh();
        _Navigator.Refresh();
        hallAlarm.Refresh();
        Minimap.WarnsOfHall = hallAlarm.IsShown;
        belowClock.Refresh(mainHeroInfo, hallAlarm.IsShown);
        // Beside the clock, until a banner needs the place.
        foreach (var sign in (Element[])[flagController, detonationTimer])
            sign.Position = sign.Position with { Y = -64 - (hallAlarm.IsShown ? 0 : belowClock.Kills.Tall) };
        networkSign.Refresh();
        batterySign.Refresh();
        MySideNotifs.Refresh();
        silentRoom.Refresh();
        map.Attacked.Refresh();
        Controls.Refresh(hallAlarm.IsShown);
        if (items.IsActive)
            items.Refresh();
        if (plants.IsActive)
            plants.Refresh();
        else if (OffersPlants)
            plants.TellWhyNot();
        IceHall.Refresh();
        mainHealthUI.Refresh();
        if (mainHeroInfo?._shop is { } shop)
            goldLabel.Value = shop.goldInPot;
        goldLabel.Refresh(plants.Payable >= 0);
        if (statistic.IsActive)
            figures.Refresh(mainHeroInfo);
        if (statsInfoPanel.isDisplayed)
            statsInfoPanel.Refresh(mainHeroInfo);
        // They would look out from under these two.
        questLayer.IsOn = !statistic.IsActive && !statsInfoPanel.isDisplayed;
        Controls.GliderButton.Alpha = questLayer.IsOn ? 1 : 0;
    }

    /// <summary>The thumb's corner is the lower left one.</summary>
    void MakeRoomForStick(bool isShown)
    {
        map.MakeRoom(forStick: isShown);
        // Beside the minimap, which stays where it is.
        quests.Position = new(10, isShown ? -358 : GameQuestUIManager.Top);
        plants.MakeRoom(forStick: isShown);
        talk.MakeRoom(forStick: isShown);
    }

    public bool IsMenuOpen => menu.isDisplayed || MessageBox.instance is { IsActive: true };

    /// <summary>Closes what is open, puts away what is aimed, and otherwise opens the menu.</summary>
    [OnInput(Key.Escape)]
    void onShowSettings()
    {
        if (!IsActive)
            return;
        if (statsInfoPanel.isDisplayed)
            statsInfoPanel.showHide(false);
        else if (MessageBox.instance is { IsActive: true })
            return; // a question comes first
        else if (menu.isDisplayed)
            menu.showHide(false);
        else if (mainHeroInfo.OrNull() is { IsAiming: true } hero && !GameVars.spectateMode)
            hero.BackToDefaultAttack();
        else if (!talk.CloseStickers() && !items.CloseList())
            OpenMenu();
    }

    /// <summary>Nobody leaves a match that is decided: its result leads home.</summary>
    void OpenMenu()
    {
        if (GameVars.winnerTeam == GameVars.GameTeam.undefined || GameVars.spectateMode)
            menu.showHide(true);
    }

    [OnInput(Key.Enter)]
    void onChat()
    {
        if (IsMenuOpen)
            return;
        statsInfoPanel.showHide(false); // it would lie over what he writes
        talk.Enter();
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

    // ---- messages

    public void ShowBigMessage(string text, float holdForSeconds) => belowClock.Big.DisplayMessage(text, holdForSeconds);
    public void ShowCentralMessage(string text, float holdForSeconds) => belowClock.Central.DisplayMessage(text, holdForSeconds);
    public void ShowHelp() => belowClock.Small.DisplayMessage(
        $"{Localization.Localize("help_move")}\n{string.Format(Localization.Localize("help_abilities"), ActionKeys.Names)}", 6);
    public void showKillInfo(string spriteName, string message, bool immediate) => belowClock.Small.DisplayMessage(message, 1.6f, immediate);

    /// <summary>Long enough to read a name.</summary>
    public void TellOfPlayer(string message) => belowClock.Small.DisplayMessage(message, 3.5f);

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

    /// <summary>A new player has enough to look at. Gold buys nothing else, so it goes with them.</summary>
    public void HidePlantsUI()
    {
        OffersPlants = false;
        plants.SetActive(false);
        goldLabel.SetActive(false);
    }

    public bool OffersPlants { get; private set; } = !GameVars.spectateMode;

    /// <summary>Lessons begin with the hero alone, and bring each part when its turn comes. Only the way out is always there.</summary>
    public void BeginLessons()
    {
        HidePlantsUI();
        foreach (var part in (Element[])[gameInfo, map, items, quests, MySideNotifs])
            part.SetActive(false);
        purse.ShowMenuAlone();
    }

    /// <summary>While one thing is learned after the other, quests and what others say wait.</summary>
    public void KeepCalm(bool isCalm) => quests.Alpha = talk.Alpha = talk.Lines.Alpha = isCalm ? 0 : 1;

    public void ShowPurse() => goldLabel.SetActive(true);
    public void ShowPlantsUI()
    {
        OffersPlants = true;
        plants.SetActive(true);
        plants.ForceShowShop();
    }
    public ShopPanel PlantsUI => plants;

    public void ShowHealthBars(bool show) => HealthbarsHolder.IsOn = HealthbarsHolder4Me.IsOn = show;

    /// <summary>A main base has fallen: nothing is left to command, and all may see it in colour.</summary>
    public void EndOfFight(GameVars.GameTeam winner)
    {
        ShowHealthBars(false);
        if (mainHeroInfo is { } hero)
            hero.OnSetRespawnCounterTime -= SetRespawnCounterTime; // his seconds go on, but there is no fight to come back to
        belowClock.Respawn.CountdownEnd();
        ToGrey(0, 0.4f);
        // Whoever was reading, or thought of leaving, sees how it ends.
        statsInfoPanel.showHide(false);
        menu.showHide(false);
        MessageBox.TakeBack(leaving);
        foreach (var part in (Element[])[Controls, passives, items, plants, map, quests, _Navigator])
            part.AlphaTo(0, 0.4f, done: () => part.SetActive(false));
        // Players get a page of their own for it.
        if (GameVars.spectateMode)
            Transform.After(MapFollow.GAME_OVER_ANIMATION_DELAY,
                () => ShowCentralMessage(Localization.Localize(winner == GameVars.GameTeam.TeamA ? "blue_wins" : "pink_wins"), 10));
    }

    public void setCameraLock(bool locked) => purse.ShowLock(locked);

    void onLeaveMatchButton() => leaving = AskToLeave(() => OnLeaveMatch?.Invoke());

    internal static MessageBox.Message? AskToLeave(Action goHome) =>
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("LEAVEMATCH"), GameVars.spectateMode ? Localization.Localize("stop_watching")
            : AwayCost.Ask(UITutorialControl.instance.OrNull() is not null ? "leave_lesson"
                : GameVars.gameMode == GameModeType.singlePlayer ? "leave_alone" : "AREYOUSUREYOUWANNALEAVEGAME", GameVars.gameMode), leave =>
        {
            if (leave)
                goHome();
        });

    /// <summary>The screen goes dark before the result.</summary>
    public IEnumerator<Wait> showGameOverScreen()
    {
        GameOverFade.SetActive(true);
        GameOverFade.Animate(gameOverFadeTime, t => GameOverFade.Alpha = t);
        yield return Wait.Seconds(gameOverFadeTime);
    }
}
