/*
 * Builds the whole match interface in its constructor and links it to the heroes and the
 * statistics. The driver of the match calls setMyHero, registerSpectator and the show methods, and
 * listens to the events that presses raise. Two kinds of links to heroes are kept apart: AddPlayer
 * gives each hero a face and listens to his messages, while setMyHero ties health, experience and
 * respawn to the own hero alone. Dispose has to be called at the end, because the statistics and
 * the heroes hold handlers of this object.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The match interface of an earlier time. It tells by events what the player wants, and shows what the own hero and the statistics
/// say; whoever drives the match does the rest.
/// </summary>
public sealed partial class testMainGUI : Pane, IDisposable
{
    const int highestLevel = 12, weaponButtons = 3;
    const float holdOfMessage = 1.6f;

    static readonly ButtonStyle forPicture = Theme.Quiet with { IconSize = 38 };

    readonly MainHealthUI mainHealthUI;
    readonly StatisticPanel figures;
    readonly BasePanel statistic;
    readonly MatchMenu settingsPlatform;
    /// <summary>
    /// The windows that exclude each other; one that is not listed here is neither opened nor
    /// closed by showHideWindowPanel.
    /// </summary>
    readonly BasePanel[] windowPanels;
    readonly RespawnHero respawnHeroMessage;
    readonly HudMessage heroKillsInfo;
    readonly WeaponInfoPanel weaponInfoPanel;
    readonly Element minimapPanel, minimap, cameraView, actorIcons;
    readonly Button plantButton, cameraLockUI;
    readonly Button[] attackControls;
    readonly Row spectateHeroIcons;
    /// <summary>
    /// The face of each hero on the map. Its keys also tell Dispose whose messages to stop
    /// listening to.
    /// </summary>
    readonly Dictionary<HeroInfo, Element> icons = [];
    /// <summary>
    /// Null as long as there is no own hero, as when only watching; readers have to allow for that.
    /// </summary>
    HeroInfo? mainHeroInfo;

    public event Action<int>? OnWeaponActivate;
    public event Action? OnItemActivate, OnBombThrowActivate, OnLeaveMatch, OnCameraButton, OnReleaseOnMiniMap;

    /// <summary>Where on the map, and where on the screen.</summary>
    public event Action<Vector2>? OnMoveCameraOnMiniMap, OnMoveHeroFromMiniMap;

    /// <summary>How far the hero is on the way to the next level.</summary>
    public event Action<float>? OnMyXPSlider;

    public testMainGUI() : base("older match interface")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        Children =
        [
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var bars),
            Map(out minimap, out actorIcons, out cameraView).As(out minimapPanel),
            new MainHealthUI().As(out mainHealthUI),
            new Row { Dock = Dock.TopCentre, Position = new(0, -10), Gap = 6 }.As(out spectateHeroIcons),
            Deeds(out plantButton).As(out var buttons),
            new Row
            {
                Dock = Dock.TopRight, Position = new(-10, -10), Gap = 8,
                Children = [Small("older camera", Pictures.CameraLock, onCameraButtonClick).As(out cameraLockUI),
                    Small("older settings", Pictures.Menu, onShowSettings)],
            },
            new HudMessage(Theme.Heading with { Outline = 0.08f }, new(0, -120)).As(out heroKillsInfo),
            new RespawnHero().As(out respawnHeroMessage),
            new BasePanel("older statistics")
            {
                Back = Theme.Panel, Padding = 20, PassesPointer = true, Children = [new StatisticPanel().As(out figures)]
            }.As(out statistic),
            new WeaponInfoPanel().As(out weaponInfoPanel),
            new MatchMenu(onLeaveMatchButton).As(out settingsPlatform),
        ];
        HealthbarsHolder = bars;
        // Counts on Deeds listing the weapons before the bomb and the plant. A button put ahead of
        // them would shift every weapon by one.
        attackControls = [.. buttons.Below<Button>().Take(weaponButtons)];
        windowPanels = [statistic, settingsPlatform];
        mainHealthUI.MakeRoom(forAbilities: false);
        // The map shrinks where setGUISize grows: at a width of 1920 it is scaled by 1 / 1.6 =
        // 0.625, and up to 1280 it keeps its size.
        minimapPanel.Scale = new(1 / setGUISize(Display.Screen.Width));
        // With no panel named, this closes whichever windows are open.
        showHideWindowPanel(null, false);
        // The bar listens to the same event as outsiders do, so both get the same share from
        // setMyXPSlider.
        OnMyXPSlider += mainHealthUI.setMyXPValues;
        // Subscribing comes before going through the present heroes; a hero met both ways does no
        // harm, since AddPlayer can be repeated.
        Statistics.Instance.OnNewHeroAdded += AddPlayer;
        GameVars.heroesList.ForEach(AddPlayer); // they may have been there before
        EachFrame(Watch);
    }

    /// <summary>
    /// Picture, faces and frame let the pointer pass, so that a press reaches the map element,
    /// which holds the handlers.
    /// </summary>
    Element Map(out Element minimap, out Element actorIcons, out Element cameraView) => new()
    {
        Name = "older minimap", Dock = Dock.BottomLeft, Position = new(10, 10), Size = new(minimapSize), Back = Theme.Plate, Clips = true,
        Pivot = Vector2.Zero, Pressed = _ => pressOnMiniMap(), Released = _ => releaseOnMiniMap(),
        Children =
        [
            minimap = new Image(Pictures.ArenaMap) { Dock = Dock.Fill, Corner = 12, PassesPointer = true },
            new Element { PassesPointer = true }.As(out actorIcons),
            new Element { PassesPointer = true, Back = new() { Fill = Colour.Clear, Edge = Colour.White, EdgeWidth = 1.5f, Corner = 3 } }.As(out cameraView),
        ],
    };

    /// <summary>
    /// Weapons are numbered from 1 to match the hero's slots. The bomb has no long press, so it
    /// shows no description.
    /// </summary>
    Row Deeds(out Button plant) => new()
    {
        Dock = Dock.BottomCentre, Position = new(302, 16), Gap = 6, Children =
        [
            .. Enumerable.Range(1, weaponButtons).Select(Weapon),
            new Button { Name = "older bomb", Icon = Pictures.Bomb, Size = new(52), Style = forPicture, Clicked = BombThrowActivate },
            new Button
            {
                Name = "older plant", Icon = Icons.Leaf, Size = new(52), Style = forPicture, Clicked = itemActivate,
                Pressed = _ => displayPlantInfo(), Released = _ => hideWeaponInfo(),
            }.As(out plant),
        ],
    };

    static Button Small(string name, Sprite? icon, Action act) =>
        new() { Name = name, Icon = icon, Style = Theme.Quiet with { IconSize = 22 }, Size = new(44), Clicked = act };

    [Page("Older match interface")]
    static testMainGUI Example()
    {
        var older = new testMainGUI();
        older.mainHealthUI.setHealth(640, 1000);
        older.SetCameraFrame(new(40, 0, 90));
        older.SetRespawnCounterTime(12.5f);
        older.showKillInfo("", "Zed has fallen", immediate: false);
        return older;
    }

    public Pane HealthbarsHolder { get; }

    /// <summary>Small screens show everything as it is, others larger.</summary>
    public static float setGUISize(int widthOfScreen) => widthOfScreen <= 1280 ? 1 : 1.6f;

    public void Dispose()
    {
        Log.Info("CleanUp");
        // Comes before Destroy, so that the hero's events no longer reach elements that are gone.
        unsetMyHero(mainHeroInfo);
        ShowHealthBars(false);
        // The statistics are reached through a shared instance, which would otherwise keep this
        // interface alive and go on sending it new heroes.
        Statistics.Instance.OnNewHeroAdded -= AddPlayer;
        foreach (var hero in icons.Keys)
            hero.OnShowMessage -= showKillInfo;
        Destroy();
    }

    // ---- the own hero

    public void setMyHero(HeroInfo? heroInfo)
    {
        // Adds handlers without taking them from a former hero, so call unsetMyHero for that one
        // first. Setting the same hero twice would run each handler twice. Null only empties the
        // field and leaves the bars as they are.
        mainHeroInfo = heroInfo;
        if (heroInfo is null)
            return;
        heroInfo.Health.ChangedAndMax += mainHealthUI.setHealth;
        heroInfo.Experience.Changed += setMyXPSlider;
        heroInfo.OnSetRespawnCounterTime += SetRespawnCounterTime;
        heroInfo.OnRespawnCountdownEnd += respawnHeroMessage.CountdownEnd;
        heroInfo.OnItemReceived += ShowItem;
        heroInfo.target?.classicIndicatorEnabled = true;
        mainHealthUI.SetHero(heroInfo);
        // The events tell only of later changes, so the present health and experience are pushed
        // once by hand.
        mainHealthUI.setHealth(heroInfo.health, heroInfo.maxHealth);
        setMyXPSlider(0);
        // Button 0 takes slot 1, because slot 0 is the basic attack. An empty slot leaves its
        // button without a picture.
        foreach (var (slot, button) in attackControls.Index())
            button.Icon = WeaponIn(slot + 1) is { } weapon ? Pictures.Weapon(weapon) : null;
    }

    /// <summary>
    /// Mirrors setMyHero: a handler added there has to be removed here. With null it still empties
    /// the bars, which lets Dispose call it when there was no own hero.
    /// </summary>
    public void unsetMyHero(HeroInfo? heroInfo)
    {
        if (heroInfo is not null)
        {
            heroInfo.Health.ChangedAndMax -= mainHealthUI.setHealth;
            heroInfo.Experience.Changed -= setMyXPSlider;
            heroInfo.OnSetRespawnCounterTime -= SetRespawnCounterTime;
            heroInfo.OnRespawnCountdownEnd -= respawnHeroMessage.CountdownEnd;
            heroInfo.OnItemReceived -= ShowItem;
            heroInfo.target?.classicIndicatorEnabled = false;
            // Must be cleared before setMyXPSlider below, which reads this field and then reports
            // 0.
            mainHeroInfo = null;
        }
        mainHealthUI.setNoHero();
        setMyXPSlider(0);
    }

    /// <summary>
    /// The argument is there only to fit the event; the value is read from the hero, so callers may
    /// pass anything. A level costs its number times INCLEVEL: at level 3, experience of 1.5 times
    /// INCLEVEL gives 0.5. Level 0 counts as 1, and from level 12 on the share is 1.
    /// </summary>
    void setMyXPSlider(float _) => OnMyXPSlider?.Invoke(mainHeroInfo is { } hero ? ShareOfLevel((int)hero.level, hero.Experience.Value) : 0);

    /// <summary>From the highest level on there is nothing left to earn.</summary>
    public static float ShareOfLevel(int level, float experience) =>
        level >= highestLevel ? 1 : experience / (Math.Max(level, 1) * GameVars.INCLEVEL);

    /// <summary>
    /// A plant without a picture leaves the former icon in place.
    /// </summary>
    void ShowItem(PlantFactory.PlantType type) => plantButton.Icon = Pictures.Find($"plant_{type}") ?? plantButton.Icon;

    /// <summary>
    /// MathF.Round takes halves to the even number, so 12.5 is shown as 12 and 13.5 as 14.
    /// </summary>
    void SetRespawnCounterTime(float time) => respawnHeroMessage.SetTimeText((int)MathF.Round(time));

    // ---- everybody

    void AddPlayer(HeroInfo hero)
    {
        // Removing first leaves exactly one handler however often a hero is added; removing one
        // that is not there does nothing.
        hero.OnShowMessage -= showKillInfo;
        hero.OnShowMessage += showKillInfo;
        // A hero already known keeps his face and gets no second one.
        if (icons.ContainsKey(hero))
            return;
        icons[hero] = actorIcons.Put(new Image(Pictures.Hero(hero.heroType)) { Size = new(22), Corner = 11, PassesPointer = true });
        // Only a spectator gets these buttons. Mark finds them again by the name with the
        // playerID, so both must be spelt alike. HeroPicked is read at the press, so
        // registerSpectator may come after the buttons were made; until then a press does nothing.
        if (GameVars.spectateMode)
            spectateHeroIcons.Put(new Button
            {
                Name = $"watch {hero.playerID}", Icon = Pictures.Hero(hero.heroType), Size = new(52), Style = forPicture, Clicked = () =>
                    HeroPicked?.Invoke(hero)
            });
    }

    Action<HeroInfo>? HeroPicked { get; set; }

    /// <summary>A press on a face looks at that hero, and its face stands out.</summary>
    public void registerSpectator(Spectator spectator)
    {
        HeroPicked = spectator.SelectHero;
        spectator.OnHeroSelected += hero => Mark(hero, isWatched: true);
        spectator.OnHeroDeSelected += hero => Mark(hero, isWatched: false);

        void Mark(HeroInfo hero, bool isWatched)
        {
            // A hero who has no button yet is passed over.
            if (spectateHeroIcons.Find($"watch {hero.playerID}") is Button face)
                face.Scale = new(isWatched ? 1.2f : 1);
        }
    }

    /// <summary>One message at a time; an immediate one is the next.</summary>
    public void showKillInfo(string heroSpriteName, string message, bool immediate) => heroKillsInfo.DisplayMessage(message, holdOfMessage, immediate);

    // ---- windows: one at a time

    public void onShowInfo()
    {
        // Filled before the window opens; while it is open, Watch refreshes the figures each
        // frame.
        figures.Fill();
        showHideWindowPanel(statistic, true);
    }

    public void onHideInfo() => showHideWindowPanel(statistic, false);

    /// <summary>
    /// Opens the named window if it is closed, and closes every other open one. Asking for a window
    /// that is already open closes it, so the settings button works as a switch. With b false the
    /// panel makes no difference: letting go of Tab also closes open settings.
    /// </summary>
    void showHideWindowPanel(BasePanel? panel, bool b)
    {
        foreach (var window in windowPanels)
            if (window == panel && b && !window.IsActive)
                window.showHide(true);
            else if (window.IsActive)
                window.showHide(false);
    }

    public void onShowSettings() => showHideWindowPanel(settingsPlatform, true);

    /// <summary>
    /// The event is raised only when the question is answered with yes; otherwise the match goes
    /// on.
    /// </summary>
    void onLeaveMatchButton() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("LEAVEMATCH"),
        Localization.Localize("AREYOUSUREYOUWANNALEAVEGAME"), leaves =>
        {
            Log.Info("onLeaveCallback");
            if (leaves)
                OnLeaveMatch?.Invoke();
        });

    /// <summary>The result comes as it does after any other match.</summary>
    public void showGameOverScreen(GameVars.GameTeam team)
    {
        CursorSet.Default();
        if (GameVars.TUTORIAL)
            return;
        // Set before either way out, so the winner is already known when OnGameFinish runs. In the
        // tutorial neither happens, and only the cursor is reset.
        GameVars.winnerTeam = team;
        if (GameVars.spectateMode)
            WayToMatch.GoHome();
        else
            GameManager.Instance.OrNull()?.OnGameFinish(leaver: false);
    }

    public void EnableTwitchEventsList(Action end) => Put(new TwitchEventsList(end));
    public void ShowHealthBars(bool flag) => HealthbarsHolder.IsOn = flag;
    public void setCameraLock(bool locked) => cameraLockUI.Icon = locked ? Pictures.CameraLock : Pictures.CameraFree;
}
