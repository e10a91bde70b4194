using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One place of a board, as the services tell it.</summary>
public sealed record LeaderboardEntry(string Name, int PlayerId, int Points, string Avatar)
{
    public static LeaderboardEntry Of(BoardRow row) => new(row.player_nickname, row.userID, row.league_points, FacePicture.Of(row.avatar));

    public bool IsOwn => PlayerId == GameVars.playerID;
    public string Score => Localization.Number(Points);

    /// <summary>A press on it opens the player's profile.</summary>
    public PersonRow Row(int place)
    {
        var text = IsOwn ? Theme.OnPaper : Theme.Number;
        var row = new PersonRow(Avatar, 0, Name, new Element { Height = 1 }, IsOwn, new Row
        {
            Width = 104, Gap = 6, Children =
            [
                new Image(Icons.Trophy) { Size = new(26) }, new Label(Score) { Style = text with { Size = 19, Weight = Weight.Black } }
            ],
        }) { Clicked = () => UserProfile.Open(PlayerId) };
        row.Put(new Label($"{place}") { Width = 64, Align = Align.Centre, Style = text with { Size = 22, Weight = Weight.Black } }, order: 0);
        return row.Striped(place % 2 == 0);
    }
}
