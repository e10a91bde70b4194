using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody else, and what one can do together. What isn't possible says why.</summary>
public static class PlayerInfoPanel
{
    [Page("Player info")]
    static Element Example() => new()
    {
        Dock = Dock.Fill,
        Children =
        [
            Make(new() { playerID = 7, name = "Nana Knuckles", avatar_id = "avatar_3", accountLevel = 12, leagueLevel = 5, leaguePoints = 530, country = "DE" })
        ]
    };

    public static void Open(GameFriend player) => GuiOrganize.instance.OrNull()?.Put(Make(player));

    /// <summary>The player is asked whether he means it.</summary>
    internal static void AskToEnd(GameFriend friend, Action? ended = null) => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("end_friendship"),
        string.Format(Localization.Localize("end_friendship_question"), friend.name), yes =>
        {
            if (!yes)
                return;
            FriendsManager.RemoveFriend(friend.playerID);
            ended?.Invoke();
        });

    static Sheet Make(GameFriend player)
    {
        var isFriend = FriendsManager.CheckIsAlredyInFriendsList(player.playerID);
        string? reason = null;
        var face = FacePicture.Of(player.avatar_id);
        var facts = new Column
        {
            Gap = 12, Align = Align.Start,
            Children =
            [
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        new CountryFlag(player.country, 48) { IsActive = player.country != "" },
                        new Label(player.name) { HasTags = false, MaxSize = new(440, 40), Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
                    ],
                },
                new Row().As(out var state),
                new Label { Key = "last_seen", Style = Theme.Small with { Size = 16 } }.As(out var lastSeen),
                new Row
                {
                    Gap = 8,
                    Children = [new Image(Icons.Trophy) { Size = new(32) }, new Label(Localization.Number(player.leaguePoints)) { Style = Theme.Number with { Size = 24 } }]
                },
            ],
        };
        var more = new Button
        {
            Name = "profile", Key = "profile_of", MinSize = new(150, 60), Style = Theme.Cool,
            Clicked = () => UserProfile.Open(player.playerID)
        };
        var end = new Button
        {
            Name = "end friendship", Icon = Icons.Bin, Size = new(62, 60), Style = Theme.Quiet.ForIcon with { IconSize = 26 },
            IsActive = isFriend
        }.Explained("end_friendship");
        var call = new Button { Name = "call", Key = "call_friend", MinSize = new(180, 60), Style = Theme.Positive };
        call.Explained(() => call.IsUsable ? "" : Localization.Localize(reason!));
        var sheet = new Sheet("player_card", new Stand(null, 0x3F9C93, new FacePicture(face, player.accountLevel, 160)), facts, null, end, more, call);
        Follow();
        sheet.WhileSeen(() => PlayersOnlineManager.Instance.OrNull()?.OnReceivedPlayers += Follow,
            () => PlayersOnlineManager.Instance.OrNull()?.OnReceivedPlayers -= Follow);
        call.Clicked = () =>
        {
            if (reason is null)
                ClientNetworkManagerNew.Instance.OrNull()?.Duo.AddPlayerForDuo(player);
            else
                JoinRoomPanelUI.OfferToBeginners();
            sheet.Destroy();
        };
        end.Clicked = () => AskToEnd(player, () =>
        {
            if (sheet != null)
                sheet.Destroy();
        });
        return sheet;

        // He may begin a match, or come back from one, while his card lies open.
        void Follow()
        {
            var online = PlayersOnlineManager.Instance.OrNull()?.FindPlayerByID(player.playerID);
            state.Children = [PersonState.Of(PersonState.StateOf(online), default)];
            lastSeen.SetActive(online is null && player.lastPlayed.Year >= 2000);
            if (lastSeen.IsActive) // not every calendar has the day that stands for none
                lastSeen.Values = [DateTimeHelper.GetTimeSpanPretty(player.lastPlayed, TimeUtils.GetCurrentCET())];
            reason = PersonState.WhyNot(online);
            call.IsUsable = reason is null or PersonState.Beginner;
        }
    }
}
