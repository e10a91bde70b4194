using Ruckus.Engine;

namespace Ruckus.Game;

// Balance tables, and what else must be there before the city opens.
partial class AccountUserLoginData
{
    /// <summary>The bundle, owned cards, worn cards, achievements, heroes.</summary>
    public const int totalJsonFiles = 5;

    int jsonsLoaded;

    public string heroJson = "", leagueJson = "", levelJson = "", bannerJson = "", videoJson = "", achievementJson = "", shopJson = "";

    /// <summary>What the services pay for a cup.</summary>
    internal Json? cup;
    public ref List<int> videoProgress => ref Record.video_progress;
    public List<SundaySmashData> sundayRewardSmashList = [];

    public void LoadAllJsons()
    {
        Log.Info("Parse LoadAllJsons from Lobby");
        parseAllJsons(GameVars.allJsons ?? Resources.Text("OFFLINE/alljsons") ?? "{}");
        jsonLoaded();
    }

    public void parseAllJsons(string text)
    {
        var bundle = Json.Parse(text);
        heroJson = Text("heroes");
        leagueJson = Text("leagues");
        levelJson = Text("account_level");
        bannerJson = Text("banners");
        videoJson = Text("video_tutorials");
        GameVars.ElixirJson = Text("elixir");
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(bundle["autobattler"]);
        waveFormations = Records.Read<WaveFormations>(bundle["wave_formations"]);
        sundayData = Records.Read<SundaySmashDays>(bundle["sunday_smash"]);
        sundayRewardSmashList = Records.Read<List<SundaySmashData>>(bundle["sunday_smash_rewards"]);
        cup = bundle["cup"];
        CardsParamsCalculator.itemsJson = bundle["items"];
        CardsParamsCalculator.LoadDeckInfo(Text("league_decks"));
        CardsParamsCalculator.LoadItems(jsonLoaded);

        string Text(string member) => bundle[member] is { IsMissing: false } part ? part.ToString() : "";
    }

    public void jsonLoaded()
    {
        jsonsLoaded++;
        Log.Info($"Loaded josn #{jsonsLoaded} / {totalJsonFiles}");
        if (jsonsLoaded < totalJsonFiles)
            return;
        inicalized = true;
        if (jsonsLoaded > totalJsonFiles)
            return;
        LoadingScreenController.StageCompleted();
        Log.Info($"Finished loading json files, time = {Clock.Real:0.###}");
        if (justLoggedIn)
            OnLoginData?.Invoke();
    }
}
