using Ruckus.Engine;

namespace Ruckus.Game;

// Configuration and balance. A lobby gives both; what its bundle lacks is fetched by itself, and a room without a lobby reads its own.
public abstract partial class MatchRoom
{
    /// <summary>The heroes that everybody may play at present; null where no document says it.</summary>
    internal PlayerHeroList? playerHeroList { get; set; }

    /// <summary>In the data folder: what a host wants otherwise.</summary>
    public const string OwnConfig = "config.txt";

    const string config = "OFFLINE/config", allJsonsFile = "OFFLINE/alljsons";

    /// <summary>A file in the data folder counts before what is packed with the program.</summary>
    protected void loadLocalConfig()
    {
        GameVars.offline = true;
        if (Files.Text(OwnConfig) is { } own)
        {
            Log.Info("config read from app root");
            LoadVars.Apply("config.json", own, GameVars.initConfig, OwnConfig);
        }
        else if (Resources.Text(config) is { } packed)
        {
            Log.Info("config read from resources");
            LoadVars.Apply("config.json", packed, GameVars.initConfig);
        }
        loadLocalAllJsons();
    }

    void loadLocalAllJsons()
    {
        if (Resources.Text(allJsonsFile) is not { } text)
        {
            Log.Error("No alljsons file in Resources!!!");
            return;
        }
        Log.Info("all jsons read from resources.");
        parseAllJsons(GameVars.allJsons = text);
    }

    /// <summary>The bundle that is known, or else the backend's: for a lobby that has none to give.</summary>
    internal void LoadAllJsons(Action loaded)
    {
        if (GameVars.allJsons is { Length: > 0 } known)
            Take(known, "LoadAllJsons from Lobby");
        else
            PHPCommunicator.Read(new ReadDocuments(), text => Take(GameVars.allJsons = text, "Loaded jsons in one file."),
                (error, _) => Log.Error(error));

        void Take(string text, string source)
        {
            parseAllJsons(text);
            Log.Info(source);
            loaded();
        }
    }

    internal void parseAllJsons(string text)
    {
        var bundle = Json.Parse(text);
        var vars = bundle[Options.UsesTestVars ? "vars_test" : "vars"];
        if (vars.IsMissing)
            lobby?.loadVars();
        else
            LoadVars.Apply("vars", vars.ToString(), GameVars.configVarsFromJSON);
        if (bundle.Has("heroes"))
            playerHeroList = Records.Read<PlayerHeroList>(bundle["heroes"].ToString());
        else
            loadHeroes();
        if (bundle.Has("items") && bundle.Has("elixir"))
            (CardsParamsCalculator.itemsJson, GameVars.ElixirJson) = (bundle["items"], bundle["elixir"].ToString());
        else
            LoadItems();
        Log.Info("All json files parsed.");
    }

    void loadHeroes() => Fetch(GameVars.HEROVARS, text => playerHeroList = Records.Read<PlayerHeroList>(text));

    void LoadItems()
    {
        Fetch(GameVars.ITEMSJSON, text => CardsParamsCalculator.itemsJson = Json.Parse(text));
        Fetch(GameVars.ELIXIRJSON, text => GameVars.ElixirJson = text);
    }

    static void Fetch(string document, Action<string> use)
    {
        if (GameVars.BASE_URL != "")
            Http.Get(GameVars.BASE_URL + document, done: call =>
            {
                if (call.Status == 200)
                    use(call.Text);
                else
                    Log.Error($"FAIL TO FETCH {call.Text}");
            });
    }
}
