using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bots for the seats that nobody takes. They have names and faces like people, and ids below 0.</summary>
public sealed class LobbyBots
{
    readonly RandomizedNames names;
    int lastId;

    public LobbyBots(string region, GameModeType mode) => names = new(region, mode);

    public LobbyPlayerInfo Make()
    {
        var (name, country, avatar) = names.Next();
        return new() { playerID = --lastId, heroName = name, country = country, avatar_id = avatar, isBot = true };
    }

    sealed class RandomizedNames
    {
        readonly List<Json> profiles;

        internal RandomizedNames(string region, GameModeType mode)
        {
            var regions = Json.Parse(Resources.Text("bot_profiles"))["regions"];
            var modes = Pick(regions, "region", region)["modes"];
            profiles = [.. Pick(modes, "mode", mode.ToString())["bot_profile_list"]];
        }

        internal (string name, string country, string avatar) Next()
        {
            if (profiles.Count == 0)
                return ("Bot", "GB", "avatar_1");
            var profile = Chance.Pick(profiles);
            profiles.Remove(profile);
            return (profile["nickname"].Text, profile["country"].Text, profile["avatar"].Text);
        }

        /// <summary>The entry of that name, or else the first.</summary>
        static Json Pick(Json entries, string member, string value)
        {
            foreach (var entry in entries)
                if (entry[member].Text == value)
                    return entry;
            return entries[0];
        }
    }
}
