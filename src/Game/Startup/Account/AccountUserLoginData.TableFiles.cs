using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// Single tables, for whoever wants one afresh. A log-in has them all in one bundle.
partial class AccountUserLoginData
{
    /// <summary>Seconds before a table that didn't come is asked for once more.</summary>
    const float secondTry = 3;

    public SundaySmashDays sundayData = new();

    public void loadHeroes(Action? done, int attempt) => LoadTable(GameVars.HEROVARS, text => heroJson = text, done, attempt);
    public void loadLeagues(Action? done, int attempt) => LoadTable(GameVars.LEAGUEVARS, text => leagueJson = text, done, attempt);
    public void loadAccoutnLevel(Action? done, int attempt) => LoadTable(GameVars.ACCOUNTLEVEL, text => levelJson = text, done, attempt);
    public void loadBannersJson(Action? done, int attempt) => LoadTable(GameVars.BANNERSJSON, text => bannerJson = text, done, attempt);
    public void loadVideosJson(Action? done, int attempt) => LoadTable(GameVars.VIDEOJSON, text => videoJson = text, done, attempt);
    public void loadDecksJson(Action? done, int attempt) => LoadTable(GameVars.LEAGUEDECKS, CardsParamsCalculator.LoadDeckInfo, done, attempt);

    public void loadSmashData(Action? done, int attempt) =>
        LoadTable(GameVars.SUNDAYSMASHREWARDS, text => sundayRewardSmashList = Records.Read<List<SundaySmashData>>(text), done, attempt);

    /// <summary>The cards that the player owns and wears are read anew with it.</summary>
    public void loadItemJson(Action? done, int attempt) => LoadTable(GameVars.ITEMSJSON, text =>
    {
        CardsParamsCalculator.itemsJson = Json.Parse(text);
        CardsParamsCalculator.LoadItems(done);
    }, done, attempt);

    public void LoadSundaySmash(Action? done, int attempt)
    {
        if (!offlineMode)
            LoadTable(GameVars.SUNDAYSMASH, Take, done, attempt);
        else
        {
            Take(Resources.Text("OFFLINE/sunday_smash") ?? "{}");
            done?.Invoke();
        }

        void Take(string text) => sundayData = Records.Read<SundaySmashDays>(text);
    }

    /// <param name="take">Puts the table where it belongs.</param>
    /// <param name="attempt">0 for a first one. After the second the player reads that nobody answers.</param>
    void LoadTable(string name, Action<string> take, Action? done, int attempt) => Http.Get(GameVars.BASE_URL + name, done: call =>
    {
        if (call.Status == PHPCommunicator.OK_CODE)
        {
            take(call.Text);
            done?.Invoke();
            return;
        }
        Log.Error($"FAIL TO FETCH {call.Text}");
        if (attempt < 1)
            After(secondTry, () => LoadTable(name, take, done, attempt + 1));
        else
            SetNoInternetMessageBox();
    });

    /// <summary>Without the services there is nothing to play with: any answer ends the program.</summary>
    public static void SetNoInternetMessageBox() => MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("no_internet_connection_title"),
        Localization.Localize("no_internet_connection_messge"), _ => Application.Quit());

    /// <summary>The main page's banners in their places, once the account is ready.</summary>
    public void getBannersJson(Action<string> done) => Run(TellBanners(done));

    IEnumerator<Wait> TellBanners(Action<string> done)
    {
        yield return Wait.Until(() => inicalized);
        var packs = new Json { ["time_to_open_1"] = Written(freedeck1), ["time_to_open_2"] = Written(freedeck2), ["status"] = "Waiting" };
        done(new Json
        {
            ["banners"] = Json.Array(Banner("quickplay", "", "1"), Banner("freedeck", packs, "6"), Banner("daily", "", "0"), Banner("shop", "", "4"),
                Banner("clan", "", "5")),
        }.ToString());

        static Json Banner(string type, Json data, string position) => new() { ["type"] = type, ["data"] = data, ["position"] = position };
        static string Written(DateTime time) => time.ToString(CultureInfo.InvariantCulture);
    }
}
