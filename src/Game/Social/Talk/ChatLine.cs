namespace Ruckus.Game;

/// <summary>What somebody says in a match. On the wire the line begins with whom it is for, and who says it.</summary>
public sealed record ChatLine(bool IsTeam, string Name, string Text)
{
    const string team = "[Team] ", all = "[All] ", beforeName = "<color=yellow>", otherColour = "<color=white>", afterName = ":</color> ";

    public override string ToString() => $"{(IsTeam ? team : all)}{beforeName}{Name}{afterName}{Text}";

    /// <summary>A line without such a head is nobody's.</summary>
    public static ChatLine Read(string line)
    {
        line = line.Replace(otherColour, beforeName); // that of the earlier chat
        var (begin, end) = (line.IndexOf(beforeName, StringComparison.Ordinal), line.IndexOf(afterName, StringComparison.Ordinal));
        return begin < 0 || end < begin
            ? new(false, "", line)
            : new(line.StartsWith(team, StringComparison.Ordinal), line[(begin + beforeName.Length)..end], line[(end + afterName.Length)..]);
    }
}
