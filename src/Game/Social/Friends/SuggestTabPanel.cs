using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Others of about the same league who would like to be asked, and whether the player himself would.</summary>
public sealed class SuggestTabPanel() : PlayersTabPanel(new Row
{
    Height = 48, Gap = 12, Padding = (6, 0), Children =
    [
        new Label { Key = "call_me", Grow = 1, Height = 40, Fits = true, Style = Theme.Body with { Size = 16 } },
        new Toggle { Name = "call me", IsOn = PrefManager.GetAvailableForSuggestion(), Changed = OnAvailabilityChanged },
    ],
})
{
    protected override IEnumerable<GameFriend> People() => OnlinePlayers
        .Where(player => player is { availableForSuggestion: true, playerID: > 0 } && AccountUserLoginData.IsLeagueLevelInRange(player.leagueLevel)
            && !FriendsManager.CheckIsAlredyInFriendsList(player.playerID))
        .OrderBy(player => PersonState.Order(player.playerID)).ThenByDescending(player => player.lastPlayed, StringComparer.Ordinal).Select(player => new GameFriend(player));

    protected override EmptyNotice Nobody() => FriendTabPanel.Small(new("toy_hipster_skin_0", "people_none"));

    static void OnAvailabilityChanged(bool isAvailable)
    {
        PrefManager.SetAvailableForSuggestion(isAvailable);
        ClientNetworkManagerNew.Instance.OrNull()?.setSuggestionAvailableStatus(GameVars.playerID, AccountUserLoginData.availableForSuggestion);
        SoundManager.PlaySound(SoundType.SETTINGS_CLICK_SWITCH);
    }
}
