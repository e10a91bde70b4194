using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Before a match against bots: hero, look, power and glider are chosen against the clock. Team mates stand at the sides, and come out of their parcels
/// once the player has locked his choice.
/// </summary>
public sealed class ChooseHeroPanelUINew : BasePanel
{
    const float edge = 16;

    /// <summary>So long the team is looked at before it leaves.</summary>
    const float stands = 1.6f;

    /// <summary>After so long a new player is shown the way on.</summary>
    const float guides = 3;

    HeroChoice heroes = null!;
    readonly Row left, right, plate;
    bool isNarrow;
    readonly Label heroName, role;
    readonly NumberLabel timer;
    readonly Image extraLock;
    readonly Button lockButton, leave;
    Action? locked;
    bool lockedIn;

    /// <summary>Whether he means to leave.</summary>
    MessageBox.Message? question;

    public ChooseHeroPanelUINew() : base("hero choice")
    {
        Dock = Dock.Fill;
        PassesPointer = false;
        IsActive = false;
        Children =
        [
            new Row { Dock = Dock.TopLeft, Position = new(edge, -12), Gap = 10 }.As(out left),
            new Row { Dock = Dock.TopRight, Position = new(-edge, -12), Gap = 10 }.As(out right),
            new Element
            {
                Dock = Dock.TopCentre, Position = new(0, -10), Size = new(118, 78), Back = Theme.Panel with { Edge = Theme.Gold, EdgeWidth = 3 },
                Children = [new NumberLabel { Dock = Dock.Centre, Style = Theme.Title with { Size = 52, LineHeight = 1 } }.As(out timer),
                    new Image(Icons.Lock) { Dock = Dock.Centre, Size = new(48), IsActive = false }.As(out extraLock)],
            },
            new Row
            {
                Dock = Dock.BottomCentre, Back = Theme.Plate, Padding = (16, 5), Gap = 12,
                Children = [new Label { Style = Theme.Title with { Size = 26, LineHeight = 1 }, Overflow = Overflow.Run }.As(out heroName),
                    new Label { Style = Theme.Body with { Colour = 0xFFD36E, Weight = Weight.Black }, Overflow = Overflow.Run }
                    .As(out role)],
            }.As(out plate),
            new Column
            {
                Dock = Dock.BottomRight, Position = new(-edge, 14), Width = 254, Gap = 10,
                Children =
                [
                    new Button { Name = "leave choice", Key = "leave_choice", Height = 46, Style = Theme.Quiet, Clicked = leaveRoom }.As(out leave),
                    new Button
                    {
                        Name = "lock", Key = "Lock", IsWeighty = true, Height = 92, Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = LockHero,
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 38 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
                    }.As(out lockButton),
                ],
            },
        ];
        leave.Add<PressedByEscape>();
        Fit();
    }

    /// <summary>A narrow window has less room beside the buttons.</summary>
    void Fit()
    {
        heroes?.DestroyNow();
        isNarrow = HubCanvas.IsNarrow;
        heroes = Put(new HeroChoice(columns: isNarrow ? 8 : 15, SelectHero, selectLobbyPower, SelectGlider) { Dock = Dock.BottomLeft, Position = new(edge, 14) });
        plate.Position = new(0, isNarrow ? 250 : 200);
    }

    [Page(IsWindow = true)]
    static ChooseHeroPanelUINew Example()
    {
        LocalMatch.Seat(new(), [.. Enumerable.Range(1, 4)
            .Select(number => new LobbyPlayerInfo { isBot = true, heroName = "Nana Knuckles", playerID = -number, teamID = 0 })]);
        var panel = new ChooseHeroPanelUINew();
        panel.Open(() => { });
        return panel;
    }

    static PlayerInfo Own => GameVars.playerInfo!;

    /// <summary>He is sure, or he is on his way into another match: this one's list is gone.</summary>
    bool IsOver => lockedIn || GameVars.playerInfo is null;
    static ITown? Town => GuiOrganize.instance.OrNull()?.Town;

    /// <param name="locked">Everybody has chosen.</param>
    public void Open(Action locked)
    {
        (this.locked, lockedIn) = (locked, false);
        LocalMatch.TakeSeat();
        showHide(true);
        GuiOrganize.AddToStack(this);
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.SelectHero);
        Town?.Look(TownView.Team);
        SelectHero(HeroShopPanel.Chosen, PrefManager.GetSelectedSkin(HeroShopPanel.Chosen));
        Add<Choosing>();
        heroes.Begin(Own.heroType);
    }

    void SelectHero(GameVars.TypeOfHero hero, int skin)
    {
        if (IsOver)
            return;
        (Own.heroType, Own.skin) = (hero, skin);
        PrefManager.SetSelectedSkin(hero, skin);
        refreshPlayersUI();
    }

    void selectLobbyPower(GameVars.LobbyAbility power)
    {
        if (!IsOver)
            Own.lobyAbbility = power;
    }

    void SelectGlider(int id)
    {
        if (!IsOver)
            Own.gliderSkin = id;
    }

    void refreshPlayersUI()
    {
        var hero = Own.heroType;
        heroes.Refresh();
        (heroName.Key, role.Key) = ($"hero_{hero}", $"role_{HeroStatsUtils.GetHeroRole(hero)}");
        PlayerInfo[] mates = [.. GameVars.playersList.Where(player => player != Own && player.gameTeam == Own.gameTeam)];
        // As they stand below: the first ones nearest to the player.
        (left.Children, right.Children) =
            ([.. mates.Where((_, seat) => seat % 2 == 0).Reverse().Select(Plate)], [.. mates.Where((_, seat) => seat % 2 == 1).Select(Plate)]);
        Town?.Show(hero, Own.skin);
        Town?.Gather([.. mates.Select(mate => (mate.heroType, mate.skin))]);
    }

    static Row Plate(PlayerInfo mate)
    {
        var wide = HubCanvas.IsNarrow ? 114 : 150;
        var hasChosen = mate.heroType != GameVars.TypeOfHero.undefined;
        return new()
        {
            Width = wide + 100, Height = 78, Padding = 8, Gap = 10,
            Back = mate.isLockedIn ? Theme.Plate with { Edge = Tones.Ready, EdgeWidth = 3 } : Theme.Plate,
            Children =
            [
                new Image(hasChosen ? Pictures.Find($"face_{mate.heroType}_skin_{mate.skin}") : Icons.Gift) { Size = new(54), Corner = 12 },
                new Column
                {
                    Grow = 1, Gap = 0, Align = Align.Start,
                    Children =
                    [
                        new Label(mate.heroName)
                        {
                            HasTags = false, Width = wide, Height = 24, Overflow = Overflow.Shorten,
                            Style = Theme.Body with { Weight = Weight.Black, Size = 17 }
                        },
                        new Label
                        {
                            Key = hasChosen ? $"hero_{mate.heroType}" : "team_select_hero_start_label", Width = wide, Height = 20, Fits = true,
                            Overflow = Overflow.Run, Style = Theme.Body with { Size = 15 }
                        },
                        new Label
                        {
                            Key = $"{mate.heroType}Skin{mate.skin}", Width = wide, Height = 18, Fits = true, Overflow = Overflow.Run,
                            Style = Theme.Small, IsActive = hasChosen && mate.skin > 0
                        },
                    ],
                },
                new Image(Icons.Check)
                {
                    IsFree = true, Dock = Dock.TopRight, Position = new(-8, -6), Size = new(24), Tint = Tones.Ready, IsActive = mate.isLockedIn
                },
            ],
        };
    }

    /// <summary>The player is sure, or his time is over. Then the others make up their minds.</summary>
    public void LockHero()
    {
        if (IsOver)
            return;
        (lockedIn, Own.isLockedIn) = (true, true);
        MessageBox.TakeBack(question); // it is too late for a yes
        GameVars.gameHero = Own.heroType;
        PrefManager.SetSelectedHero(Own.heroType);
        Own.lobyAbbility = PowerChoice.Chosen;
        Own.gliderSkin = PrefManager.GetSelectedGliderID();
        lockButton.Key = "Locked";
        lockButton.IsUsable = false;
        timer.SetActive(false);
        extraLock.SetActive(true);
        heroes.Put(new Element { IsFree = true, Dock = Dock.Fill }); // nothing more is taken
        leave.IsUsable = false;
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.LOCKHERO, Own.heroType.ToString());
        ArrowTutorialController.HideTutorialArrow(this);
        BOTHelpers.LockInBots();
        refreshPlayersUI();
        this.Animate(stands, _ => { }, Ease.Linear, locked);
    }

    void leaveRoom() => question = MessageBox.AskToLeaveRoom(() =>
    {
        if (!lockedIn)
            Leave();
    }, GameVars.gameMode == GameModeType.singlePlayer);

    void Leave()
    {
        GameVars.ClearPlayersList();
        (GameVars.DEBUG, lockedIn) = (false, true);
        WayToMatch.IsUnderWay = false;
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
        Town?.Gather([]);
        showHide(false);
        GuiOrganize.RemoveFromStack(this);
        Destroy();
    }

    /// <summary>Counts down, louder and louder.</summary>
    sealed class Choosing : ElementComponent
    {
        const int hurry = 10;

        readonly double end = Clock.Real + GameVars.SELECTHEROTIMEOUT;

        protected override void Created()
        {
            base.Created();
            var panel = (ChooseHeroPanelUINew)Element;
            if (AccountUserLoginData.IfAny is { IsPlayerFinishedWithFC: false })
                After(guides, () =>
                {
                    if (!panel.lockedIn)
                        ArrowTutorialController.Point(panel, panel.lockButton);
                });
        }

        protected override void Frame()
        {
            base.Frame();
            var panel = (ChooseHeroPanelUINew)Element;
            if (panel.isNarrow != HubCanvas.IsNarrow && !panel.IsOver)
            {
                panel.Fit();
                panel.refreshPlayersUI();
            }
            var left = (int)Math.Ceiling(end - Clock.Real);
            if (panel.lockedIn || left == panel.timer.Value)
                return;
            panel.timer.Value = Math.Max(1, left);
            if (left <= hurry)
            {
                panel.timer.Thank(1);
                panel.timer.Tint = Tones.Short;
            }
            if (left <= 0)
                panel.LockHero();
        }
    }
}
