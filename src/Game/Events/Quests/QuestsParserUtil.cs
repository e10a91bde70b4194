using Ruckus.Engine;

namespace Ruckus.Game;

public static class QuestsParserUtil
{
    /// <summary>The plan of a match, the first of which is 1; none where the document has none.</summary>
    public static QuestsPerLevel? GetQuests(int fakeCasualLevel)
    {
        if (Resources.Text("quests") is not { } text)
            return null;
        try
        {
            return Records.Read<Quests>(text).allQuests.ElementAtOrDefault(fakeCasualLevel - 1);
        }
        catch (FormatException error)
        {
            Log.Error($"quests: {error.Message}");
            return null;
        }
    }
}
