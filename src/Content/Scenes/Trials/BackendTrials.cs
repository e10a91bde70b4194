using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What goes on between a client and the services.</summary>
public static class BackendTrials
{
    static readonly Surface wall = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };

    /// <summary>The address that the operator has named.</summary>
    public static string Server { get; set; } = "";

    public static void Requests()
    {
        if (GameVars.BASE_URL == "")
            GameVars.BASE_URL = Server;
        var panel = new TrialPanel("requests") { Back = wall };
        var test = panel.Add<PHPCommunicatorTest>();
        var request = panel.Put(new InputField { Name = "request", Text = "leagues", Dock = Dock.TopCentre, Position = new(-120, -40), Width = 420 });
        panel.Put(new Label { Dock = Dock.Centre, Position = new(-120, 0), Width = 760, Style = Theme.Small }).Add(new Answer { Test = test });
        void Ask(Action<bool> send, bool token)
        {
            test.requestName = request.Text;
            send(token);
        }

        panel.With("POST", () => Ask(test.TestRequestPOST, token: true)).With("POST, nameless", () => Ask(test.TestRequestPOST, token: false))
            .With("GET", () => Ask(test.TestRequestGET, token: true)).With("GET, nameless", () => Ask(test.TestRequestGET, token: false))
            .With("is there something new?", () => panel.Add<LeagueTest>())
            .With("what cards are", panel.Add<testLoadItems>().Execute);
    }

    sealed class Answer : Component
    {
        public required PHPCommunicatorTest Test { get; init; }
        protected override void Frame() => ((Label)Object).Text = GameVars.BASE_URL == "" ? "No services are named: --server does it."
            : Test.Answer[..Math.Min(Test.Answer.Length, 1500)];
    }

    public static void Seed()
    {
        var panel = new TrialPanel("bot-accounts") { Back = wall };
        var test = panel.Add(new TestLoginUser { server = Server, files = ["OFFLINE/formation1"] });
        panel.With("teams", test.LoginNewUser).With("names", test.LoginNewUserName)
            .Telling(() => Server == "" ? "No services are named." : $"{test.Done} done, {test.commands.Count} to go");
    }
}
