/*
 * Shows a countdown and a button that asks the services whether the player is in a tournament. The
 * answer arrives in message boxes: a waiting one first, then either a refusal or the name of the
 * team. That name is also kept in GameVars.teamName, outside this banner.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's plate of the cup: a clock, and the question whether the player is in one.</summary>
public sealed class TournamentBanner : Column
{
    const string title = "Tournament Request", unknown = "false";

    public TournamentBanner()
    {
        (Name, Width, Padding, Gap, Align, Back) = ("older cup", 420, 20, 12, Align.Stretch, Theme.Panel);
        Children =
        [
            new Button
            {
                // The clock starts from a random span between 1 and 12 hours, drawn when the
                // banner is built, and has no callback for its end.
                Name = "older cup banner", Height = 70, Style = Theme.Cool, Clicked = () => MessageBox.Show(MessageBox.Type.Info, "Banners ", "COMMING SOON"),
                Children = [new Countdown(TimeSpan.FromHours(Chance.Range(1, 12)).TotalSeconds, null) { Dock = Dock.Centre, PassesPointer = true }],
            },
            new Button { Name = "older cup request", Key = "cup", Height = 54, Style = Theme.Quiet, Clicked = TournamentRequestEvent },
        ];
    }

    [Page("Older cup")] static TournamentBanner Example() => new() { Dock = Dock.Centre };

    static void TournamentRequestEvent()
    {
        // Stays up while the request runs. A reply shows another box, and the failure callback
        // hides it by force.
        MessageBox.Show(MessageBox.Type.Wait, title, "Wait please...");
        PHPCommunicator.SendForm("checkTournamentPlayer", new() { ["player_ID"] = GameVars.playerID }, reply =>
        {
            // Any reply but a list that opens with an object counts as a no, so the parsing below
            // has a first entry to read. teamName is left as it was.
            if (reply == unknown || !reply.StartsWith("[{", StringComparison.Ordinal))
            {
                MessageBox.Show(MessageBox.Type.Info, "Tournament Info", "You are not tournament player");
                return;
            }
            GameVars.teamName = CityConstructor.parseJSON(reply)[0]!["clanName"];
            MessageBox.Show(MessageBox.Type.Custom, "Tournament info", $"Your team: {GameVars.teamName}.\nYour game starts soon.", custom: new("CANCEL"));
        }, (_, _) => MessageBox.ForceHide());
    }
}
