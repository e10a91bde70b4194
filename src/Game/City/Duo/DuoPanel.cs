using System.Numerics;
using Ruckus.Engine;
using State = Ruckus.Game.QuickPlayBanner.State;

namespace Ruckus.Game;

/// <summary>A pair side by side on the square: both heroes, whether each is ready, what they say to each other, and the way on.</summary>
public sealed class DuoPanel : HubPage
{
    static readonly Vector2 way = new(254, 92);

    readonly Row pair;
    readonly Element free;
    readonly Button ready, leave;
    readonly TeamChatPanel talk;
    readonly MessageObject_Standalone theirs, mine;
    string shown = "";

    /// <summary>What the lobby hasn't answered yet.</summary>
    readonly Queue<string> sent = [];

    const string nobody = "nobody";

    /// <summary>The player can't play with the hero that he has chosen.</summary>
    bool needsHero;

    public DuoPanel() : base("call_friend", Quarter.People, TownView.Pair)
    {
        Body.Children =
        [
            new Row { Dock = Dock.TopCentre, Gap = 14 }.As(out pair),
            new TeamChatPanel(Say) { Dock = Dock.BottomLeft }.As(out talk),
            new Element
            {
                Dock = Dock.Fill, Margin = (talk.Width, 0, 0, 0), PassesPointer = true, Children =
                [
                    new MessageObject_Standalone { Dock = Dock.Centre, Position = new(-124, 148) }.As(out theirs),
                    new MessageObject_Standalone { Dock = Dock.Centre, Position = new(196, 110) }.As(out mine),
                ],
            }.As(out free),
            new Column
            {
                Dock = Dock.BottomRight, Width = way.X, Gap = 8,
                Children =
                [
                    new Button
                    {
                        Name = "leave duo", Key = "duo_leave", Height = 46, Style = Theme.Quiet, Sound = SoundType.TEAM_BATTLE_CLICK_LEAVE,
                        Clicked = Leave
                    }.As(out leave),
                    new Button
                    {
                        Name = "ready", IsWeighty = true, Height = way.Y, Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = GoOn,
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 34 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
                    }.As(out ready),
                ],
            },
        ];
        Add(new Watch());
    }

    [Page("Duo panel")]
    static DuoPanel Example()
    {
        var panel = Opened(new DuoPanel());
        panel.Show(new() { name = "Nana Knuckles", playerID = 7 }, new(7, GameVars.TypeOfHero.cop, 1, 12, 9, 1, 1200, 5, State.Ready), State.Standby);
        var friend = new GameFriend { name = "Nana Knuckles", avatar_id = "avatar_3" };
        panel.talk.Hear(friend, "sticker_3");
        panel.talk.Hear(friend, "The left lane?");
        panel.theirs.Say(MessageChat.Read("The left lane?", "", "", isMine: false));
        panel.mine.Say(MessageChat.Read("sticker_5", "", "", isMine: true));
        return panel;
    }

    void Leave()
    {
        Client?.Duo.CancelSearchForFriend();
        Close();
    }

    /// <summary>Both stand beside what they say.</summary>
    protected override Element Room => free;

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();
    static ITown? Town => GuiOrganize.instance.OrNull()?.Town;

    public override void showHide(bool show)
    {
        if (!show)
            Town?.Gather([]);
        base.showHide(show);
    }

    /// <summary>Who goes back before he is ready doesn't play for the tournament, if he has come from there.</summary>
    public override void Close()
    {
        if (AccountUserLoginData.IfAny is { } account && QuickPlayBanner.GetCurrentState != State.Ready)
            account.isTournament = false;
        base.Close();
    }

    /// <summary>The partner may have taken the hero of somebody who was ready with him. Only who isn't ready can take another one.</summary>
    void GoOn()
    {
        var isReady = QuickPlayBanner.GetCurrentState == State.Ready;
        if (isReady || !needsHero)
            Client?.SetReady(!isReady);
        if (!isReady && !needsHero && AccountUserLoginData.IfAny is not { isTournament: true })
            QuickPlayBanner.NoteStart();
        if (needsHero)
            GuiOrganize.instance.OrNull()?.HeroShopPanel.showHide(true);
    }

    /// <summary>The player may come from choosing another hero.</summary>
    protected override void Refresh()
    {
        shown = "";
        Client?.SendExtraInfoForDuo();
        if (GuiOrganize.instance != null)
            Update();
    }

    void Update()
    {
        if (Client is not { Duo.GetPairedFriend: { } friend } client)
        {
            if (shown != nobody)
                ShowAlone();
            shown = nobody;
            return;
        }
        var now = $"{friend.playerID} {client.Duo.ConnectedFriend} {client.Duo.Brings} {QuickPlayBanner.GetCurrentState} {FriendsManager.CheckIsAlredyInFriendsList(friend.playerID)}";
        if (now == shown)
            return;
        shown = now;
        Show(friend, client.Duo.Brings, QuickPlayBanner.GetCurrentState);
    }

    /// <summary>Nobody has been called, or he doesn't come along any more.</summary>
    void ShowAlone()
    {
        talk.SetActive(false);
        leave.SetActive(false);
        var hero = HeroShopPanel.Chosen;
        var canPlay = PlayerHeroList.CanPlay(hero);
        pair.Children = [new DuoCallObject(() => GuiOrganize.instance!.FriendsInviteView.showHide(true)), Own(State.Ranked, canPlay ? "duo_not_ready" : "duo_unavailable_hero")];
        (needsHero, ready.Key, ready.IsUsable) = (!canPlay, canPlay ? "duo_btn_ready" : "duo_btn_hero", !canPlay);
        Town?.Show(hero, PrefManager.GetSelectedSkin(hero));
        Town?.Gather([]);
    }

    /// <param name="state">Key of what the player does.</param>
    HeroControllerDuo Own(State own, string state)
    {
        var hero = HeroShopPanel.Chosen;
        var points = AccountUserLoginData.IfAny?.item_points.GetTotalItemPointValue(hero) ?? 0;
        var (power, worn) = ((int)CardsParamsCalculator.GetHeroGearScore(hero, true), CardsParamsCalculator.GetEquippedSum(hero));
        var mastery = AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero)?.data.currentLevel ?? 0;
        return new(GameVars.heroName is { Length: > 0 } known ? known : Localization.Localize("player"),
            new(GameVars.playerID, hero, PrefManager.GetSelectedSkin(hero), 0, points, mastery, power, worn, own), state,
            (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1, () => HeroMasteryPanel.OpenHeroMastery(hero, Refresh))
        {
            Name = "other hero", Clicked = own == State.Ready ? null : () => GuiOrganize.instance!.HeroShopPanel.showHide(true),
        };
    }

    /// <param name="brings">Unknown until the partner's program has told.</param>
    void Show(GameFriend friend, ExtraInfoData? brings, State own)
    {
        var hero = HeroShopPanel.Chosen;
        var (skin, isSame, canPlay) = (PrefManager.GetSelectedSkin(hero), brings?.hero == hero, PlayerHeroList.CanPlay(hero));
        pair.Children =
        [
            new HeroControllerDuo(friend.name, brings, brings is null ? "call_requested" : StateOf(brings.state, isSame), Math.Max(1, Math.Min(friend.leagueLevel, LeagueUtils.Count)),
                avatar: friend.avatar_id is { Length: > 0 } face ? face : "avatar_1"),
            Own(own, canPlay ? StateOf(own, isSame) : "duo_unavailable_hero"),
        ];
        leave.SetActive(true);
        // The one button always says what to do next.
        needsHero = isSame || !canPlay;
        var next = needsHero ? "duo_btn_hero" : own == State.Ready ? "duo_btn_locked" : "duo_btn_ready";
        if (ready.Key != next)
            ready.MeansSomethingNew(); // the partner may have taken the same hero
        (ready.Key, ready.IsUsable) = (next, needsHero || brings is not null);
        talk.SetActive(brings is not null && own != State.Invited);
        talk.IsFriend = FriendsManager.CheckIsAlredyInFriendsList(friend.playerID);
        Town?.Show(hero, skin);
        Town?.Gather([(brings?.hero ?? GameVars.TypeOfHero.undefined, brings?.skin ?? 0)]);
    }

    static string StateOf(State state, bool isSame) => isSame ? "duo_duplicate_hero" : state == State.Ready ? "duo_ready" : "duo_not_ready";

    void Say(string line)
    {
        if (Client is not { Duo.GetPairedFriend: { } friend } client)
            return;
        client.SendPrivateChat(friend.playerID, line);
        sent.Enqueue(line);
    }

    /// <summary>With a new partner nothing has been said.</summary>
    void BeginAnew()
    {
        sent.Clear();
        talk.ResetChat();
        theirs.Reset();
        mine.Reset();
    }

    void BeginAnew(bool isPair) => BeginAnew();

    /// <param name="sender">The player himself when his line has arrived; 0 when the lobby says why it hasn't.</param>
    void Hear(int sender, string line)
    {
        if (sender == 0 || sender == GameVars.playerID)
        {
            if (!sent.TryDequeue(out var own))
                return;
            if (sender == 0)
            {
                talk.GiveBack(own, line);
                return;
            }
            mine.Say(MessageChat.Read(line, "", "", isMine: true));
        }
        else if (Client?.Duo.GetPairedFriend?.playerID == sender)
            theirs.Say(MessageChat.Read(line, "", "", isMine: false));
        Write(sender, line);
    }

    void Write(int sender, string line)
    {
        if (sender == GameVars.playerID)
            talk.HearOwn(line);
        else if (Client?.Duo.GetPairedFriend is { } friend && friend.playerID == sender)
            talk.Hear(friend, line);
    }

    /// <summary>Hears the partner also while another page lies over this one, and follows what he does.</summary>
    sealed class Watch : ElementComponent
    {
        readonly ClientNetworkManagerNew? client = Client;

        DuoPanel Panel => (DuoPanel)Element;

        protected override void Created()
        {
            base.Created();
            if (client is null)
                return;
            foreach (var (sender, line) in client.Duo.Talk)
                Panel.Write(sender, line);
            client.OnPrivateMessageReceived += Panel.Hear;
            client.Duo.OnFriendInvited += Panel.BeginAnew;
            client.Duo.OnAddedToFriendGameAsFriend += Panel.BeginAnew;
        }

        protected override void Destroyed()
        {
            if (client != null)
            {
                client.OnPrivateMessageReceived -= Panel.Hear;
                client.Duo.OnFriendInvited -= Panel.BeginAnew;
                client.Duo.OnAddedToFriendGameAsFriend -= Panel.BeginAnew;
            }
            base.Destroyed();
        }

        protected override void Frame()
        {
            base.Frame();
            if (Panel.talk.IsSeen)
                client?.Duo.Unread = 0;
            if (Clock.Frames % 15 == 0 && GuiOrganize.instance != null)
                Panel.Update();
        }
    }
}
