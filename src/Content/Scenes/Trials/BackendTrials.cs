using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What goes on between a client and the services.</summary>
public static class BackendTrials
{
    internal static readonly Surface Wall = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };

    /// <summary>The address that the operator has named.</summary>
    public static string Server { get; set; } = "";

    public static void Requests()
    {
        if (GameVars.BASE_URL == "" && Server != "")
            GameVars.BASE_URL = Server.TrimEnd('/') + "/";
        var panel = new TrialPanel("requests") { Back = Wall };
        panel.Put(new MessageBox());
        var test = panel.Add<PHPCommunicatorTest>();
        var (request, fields) = (new InputField { Name = "request", Text = "players/info", Width = 360 }, new InputField { Name = "fields", Width = 360 });
        panel.Put(new Row
        {
            Dock = Dock.TopCentre, Position = new(-120, -30), Gap = 14,
            Children =
            [
                new Column { Gap = 4, Children = [new Label("Request") { Style = Theme.Small }, request] },
                new Column { Gap = 4, Children = [new Label("Fields, such as heroID=cop&amount=1") { Style = Theme.Small }, fields] },
            ],
        });
        panel.Put(new Label { Dock = Dock.Centre, Position = new(-120, 0), Width = 760, Style = Theme.Small }).Add(new Answer { Test = test });
        void Ask(Action<bool> send, bool token)
        {
            test.requestName = request.Text;
            test.fields =
            [
                .. fields.Text.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => field.Split('=', 2)).Select(field =>
                    new FieldPair(field[0], field.ElementAtOrDefault(1) ?? ""))
            ];
            send(token);
        }

        panel.With("log in as a new player", () => LoginCommandAndSaveFormation.Login("requests", token => GameVars.PHP_TOKEN = token, Log.Error))
            .With("POST", () => Ask(test.TestRequestPOST, token: true)).With("POST, nameless", () => Ask(test.TestRequestPOST, token: false))
            .With("GET", () => Ask(test.TestRequestGET, token: true)).With("GET, nameless", () => Ask(test.TestRequestGET, token: false))
            .With("is there something new?", () => panel.Add<LeagueTest>()).With("the same, older form", () => panel.Get<LeagueTest>()?.readLeagueTest())
            .With("what cards are", panel.Add<testLoadItems>().Execute)
            .With("the page of its health", () => panel.Add(new testphpFB { address = $"{GameVars.BASE_URL}healthcheck.json" }))
            .With("tell of a match", () => panel.Add(new testGameOverBattleStatistics { server = Server }))
            .With("in the older form", () => new testGameOverBattleStatistics { server = Server }.CallOlder());
    }

    sealed class Answer : Component
    {
        public required PHPCommunicatorTest Test { get; init; }
        protected override void Frame() => ((Label)Object).Text = GameVars.BASE_URL == "" ? "No services are named: --server does it."
            : Test.Answer[..Math.Min(Test.Answer.Length, 1500)];
    }

    public static void Seed()
    {
        var panel = new TrialPanel("bot-accounts") { Back = Wall };
        var test = panel.Add(new TestLoginUser { server = Server, files = ["OFFLINE/formation1"] });
        var many = new InputField { Name = "accounts", Text = $"{test.iterations}" };
        many.Changed = text => test.iterations = int.TryParse(text, out var number) ? Math.Clamp(number, 0, 1000) : 0;
        panel.With(new Label("Accounts") { Style = Theme.Small }).With(many)
            .With("give them teams", test.LoginNewUser).With("give them names", test.LoginNewUserName)
            .Telling(() => Server == "" ? "No services are named." : $"{test.Done} done, {test.commands.Count} to go{(test.Failed > 0 ? $", {test.Failed} failed: see the log" : "")}");
    }
}
