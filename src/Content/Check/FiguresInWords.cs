namespace Ruckus.Content;

/// <summary>Figures of the rules that players read in words, where no place is left for the figure. Those of documents stand in <see cref="DocumentCheck"/>.</summary>
sealed class FiguresInWords : ICheck
{
    static readonly (string Name, int Figure, int Told, string Texts)[] figures =
    [
        ("Limits.PlayerName", Limits.PlayerName.Fewest, 3, "name_refused"),
        ("Limits.ShortestSearch", Limits.ShortestSearch, 3, "search_short"),
        ("Limits.ClanName", Limits.ClanName.Fewest, 4, "clan_name_refused"),
        ("Limits.RoomName", Limits.RoomName.Fewest, 4, "create_room_error_msg"),
    ];

    public IEnumerable<string> Run() => figures.Where(one => one.Figure != one.Told)
        .Select(one => $"{one.Name} is {one.Figure}, and {one.Told} in the texts {one.Texts}. Write them anew, and then the figure in FiguresInWords");
}
