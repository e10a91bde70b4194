using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;
using Power = Ruckus.Game.GameVars.LobbyAbility;

namespace Ruckus.Game;

/// <summary>
/// The older hero choice of a room: five heroes and three powers, the own team
/// and how many foes are sure. The room decides; without one the panel does.
/// </summary>
public sealed class ChooseHeroPanel : SlidingPanel
{
    const int hurry = 11;

    static readonly Hero[] offered = [Hero.butcher, Hero.grandma, Hero.joffrey, Hero.chimney, Hero.hipster];
    static readonly Power[] powers = [Power.rangedHealth, Power.shield, Power.reflectDamage];

    readonly Dictionary<Hero, HeroSelectButton> heroesButton = [];
    readonly Column userHolders, weapons;
    readonly Image selectedHeroIlustration, lobbyPowerSprite;
    readonly Label selectedheroName, lobbyPowerDescripton, enemyLockedInLabel, timer, boxTitle, boxText;
    readonly Button lockInButton, leaveButton;
    readonly Element box;
    readonly ChatRoom_UI chat;

    public ChooseHeroPanel() : base("older hero choice")
    {
        Dock = Dock.Fill;
        Children =
        [
            new Column
            {
                Dock = Dock.TopLeft, Position = new(16, -16), Width = 320, Gap = 8,
                Children = [new Column { Gap = 6 }.As(out userHolders), new Label { Height = 28, Fits = true, Style = Theme.Body }.As(out enemyLockedInLabel)],
            },
            new ChatRoom_UI(sendRPCForChat) { Dock = Dock.BottomLeft, Position = new(16, 14) }.As(out chat),
            Chosen(out selectedheroName, out selectedHeroIlustration, out weapons, out lobbyPowerSprite, out lobbyPowerDescripton),
            Choice(out timer, out lockInButton, out leaveButton),
            new Column
            {
                Dock = Dock.TopRight, Width = 330, Back = Theme.Popup, Padding = (18, 12), Gap = 6,
                IsActive = false, PassesPointer = true,
                Children = [new Label { Style = Theme.Heading with { Size = 21 } }.As(out boxTitle), new Label { Style = Theme.Small }.As(out boxText)],
            }.As(out box),
        ];
        Add<Listening>();
    }

    static Column Chosen(out Label name, out Image picture, out Column weapons, out Image power, out Label aboutPower) => new()
    {
        Dock = Dock.TopCentre, Position = new(20, -16), Width = 340, Back = Theme.Plate, Padding = (20, 14), Gap = 10, Align = Align.Centre,
        Children =
        [
            new Label { Key = "older_hero_name", Style = Theme.Heading }.As(out name),
            new Image(Icons.Gift) { Size = new(170), Corner = 20 }.As(out picture),
            new Column { Gap = 6, OwnAlign = Align.Stretch }.As(out weapons),
            new Row
            {
                Gap = 10,
                Children = [new Image(Icons.Bolt) { Size = new(40) }.As(out power),
                    new Label { Width = 180, Height = 28, Fits = true, Overflow = Overflow.Run }.As(out aboutPower)],
            },
        ],
    };

    Column Choice(out Label timer, out Button lockIn, out Button leave) => new()
    {
        Dock = Dock.TopRight, Position = new(-16, -16), Width = 290, Gap = 14, Align = Align.Centre,
        Children =
        [
            new Label { Height = 56, Style = Theme.Title }.As(out timer),
            new Grid { Columns = 3, Gap = 8, Cell = new(84), Children = [.. offered.Select(Tile)] },
            new Row { Gap = 8, Children = [.. powers.Select(Tile)] },
            new Button { Name = "older lock", Size = new(280, 70), Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = Lock }.As(out lockIn),
            new Button { Name = "older leave", Key = "leave", Size = new(280, 46), Style = Theme.Quiet, Clicked = leaveRoom }.As(out leave),
        ],
    };

    [Page]
    static ChooseHeroPanel Example()
    {
        GameVars.playersList = [.. new[] { "Pia_22", "Jean-Luc le Grand", "Zed", "Milica" }.Select((name, i) => new PlayerInfo
        {
            heroName = name, playerID = i + 1, isLockedIn = i == 2, heroType = i is 1 or 2 ? offered[i] : Hero.undefined,
            lobyAbbility = powers[i % 3], gameTeam = i < 3 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB,
        })];
        GameVars.playerInfo = GameVars.playersList[0];
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        GameVars.gameHero = Hero.undefined;
        GameVars.playerID = 1;
        GameVars.lobbyAbility = Power.none;
        var panel = new ChooseHeroPanel();
        panel.syncWaitForPlayersTime(42);
        return panel;
    }

    static ClientRoomCommunicator? Room => ClientRoomCommunicator.Instance.OrNull();

    HeroSelectButton Tile(Hero hero)
    {
        var tile = heroesButton[hero] = new(hero, _ => { });
        tile.Add(new HeroClickEvent { chooseHeroPanel = this, typeOfHero = hero });
        return tile;
    }

    Button Tile(Power power)
    {
        var tile = new Button
        {
            Name = $"older {power}", Size = new(60), Back = Tones.Frame,
            Children = [new Image(Pictures.Find($"power_{power}")) { Dock = Dock.Fill, Margin = 8, PassesPointer = true }],
        };
        tile.Add(new ItemClickEvent { chooseHeroPanel = this, superPower = power });
        return tile;
    }

    /// <summary>The box of what is held, beside it; null hides it.</summary>
    internal void Describe(Element? tile, string title, string text)
    {
        const float fromEdge = 322;
        box.SetActive(tile is not null);
        if (tile is not null)
            box.Position = new(-fromEdge, FromScreen(tile.ToScreen(tile.Area.Max)).Y - Area.Max.Y);
        (boxTitle.Text, boxText.Text) = (title, text);
    }

    void Open()
    {
        leaveButton.SetActive(!GameVars.TOURNAMENT || ClientNetworkManagerNew.Instance.OrNull()?.manualRoom == true);
        (lockInButton.Key, lockInButton.IsUsable) = ("Lock", true);
        (selectedheroName.Key, selectedHeroIlustration.Sprite, lobbyPowerSprite.Sprite, lobbyPowerDescripton.Text) = ("older_hero_name", Icons.Gift, Icons.Bolt, "");
        weapons.Clear();
        updatePlayersList(GameVars.playersList);
        chat.clearChat();
    }

    public void updatePlayersList(IReadOnlyList<PlayerInfo> players)
    {
        Log.Info($"updatePlayersList #{players.Count}");
        PlayerInfo[] own = [.. players.Where(player => player.gameTeam == GameVars.gameTeam)], foes = [.. players.Except(own)];
        userHolders.Children = [.. own.Select(player => new ChooseHeroTemplate(player))];
        enemyLockedInLabel.Text = $"{foes.Count(foe => foe.isLockedIn)} {Localization.Localize("Of")} {foes.Length} {Localization.Localize("Enemies Locked")}";
        foreach (var (hero, tile) in heroesButton)
            tile.IsUsable = !own.Any(player => player.heroType == hero);
    }

    /// <summary>The room agrees.</summary>
    public void selectHero(Hero hero)
    {
        Log.Info($"select hero: {hero}");
        (selectedHeroIlustration.Sprite, selectedheroName.Key) = (Pictures.Find($"face_{hero}_skin_0"), $"hero_{hero}");
        weapons.Children = [.. Enumerable.Range(0, 3).Select(weapon => new Row
        {
            Gap = 10,
            Children =
            [
                new Image(Pictures.Find($"weapon_{hero}_{weapon}")) { Size = new(38), Corner = 10 },
                new Label(HeroDescription.getHeroWeaponName(hero, weapon)) { Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run },
            ],
        })];
    }

    /// <summary>Red when there is little left.</summary>
    public void syncWaitForPlayersTime(int seconds) => timer.Text = $"{(seconds < hurry ? "[ff0000]" : "")}{seconds}";

    public void heroSelectRequest(Hero hero)
    {
        if (Room is { } room)
            room.sendSelecHeroRequest(hero, PrefManager.GetSelectedSkin(hero));
        else if (lockInButton.IsUsable)
            (GameVars.gameHero, GameVars.playerInfo!.heroType) = (hero, hero);
    }

    public void selectSuperPower(Power power)
    {
        if (!lockInButton.IsUsable)
            return;
        Log.Info($"select lobby power: {power}");
        (lobbyPowerSprite.Sprite, lobbyPowerDescripton.Text) = (Pictures.Find($"power_{power}"), HeroDescription.getHeroLobyPowerName(power));
        GameVars.lobbyAbility = power;
        if (Room is { } room)
            room.changeLobbyPower(power);
        else
            GameVars.playerInfo!.lobyAbbility = power;
    }

    public void Lock()
    {
        Log.Info($"lock: {GameVars.gameHero}");
        if (GameVars.gameHero == Hero.undefined || GameVars.lobbyAbility == Power.none)
        {
            OlderWays.Tell("OOOPS", GameVars.gameHero == Hero.undefined ? "DIDNTCHOOSEHERO" : "DIDNTCHOOSESUPERPOWER");
            return;
        }
        (lockInButton.Key, lockInButton.IsUsable) = ("Locked", false);
        if (Room is { } room)
            room.lockInHero();
        else
            GameVars.playerInfo!.isLockedIn = true;
    }

    void sendRPCForChat(string line)
    {
        if (Room is { } room)
            room.sendChooseHeroMessage(line);
        else
            chat.Add(GameVars.heroName, line);
    }

    public void leaveRoom() => OlderWays.AskToLeave(this);

    /// <summary>Whatever the room tells changes the list of players, and that is shown.</summary>
    sealed class Listening : ElementComponent
    {
        ClientRoomCommunicator? room;
        string shown = "";
        Hero hero = Hero.undefined;

        ChooseHeroPanel Panel => (ChooseHeroPanel)Element;

        protected override void Enabled()
        {
            base.Enabled();
            (shown, hero) = ("", Hero.undefined);
            Panel.Open();
            if ((room = Room) is not { } known)
                return;
            known.OnChat += Panel.chat.Add;
            known.OnSecondsLeft += Panel.syncWaitForPlayersTime;
        }

        protected override void Disabled()
        {
            if (room != null)
            {
                room.OnChat -= Panel.chat.Add;
                room.OnSecondsLeft -= Panel.syncWaitForPlayersTime;
            }
            base.Disabled();
        }

        protected override void Frame()
        {
            base.Frame();
            var now = string.Join(' ', GameVars.playersList.Select(player =>
                $"{player.playerID}{player.heroType}{player.lobyAbbility}{player.isLockedIn}{player.gameTeam}"));
            if (now != shown)
                Panel.updatePlayersList(GameVars.playersList);
            if (hero != GameVars.gameHero && GameVars.gameHero != Hero.undefined)
                Panel.selectHero(GameVars.gameHero);
            (shown, hero) = (now, GameVars.gameHero);
        }
    }
}
