using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cup begins, and the player has half a minute to say that he comes. The lobby takes the box away again.</summary>
public sealed class TournamentInviteBox : BasePanel
{
    readonly Button accept;
    readonly Action<bool> answer;
    readonly bool isInMatch;

    /// <param name="isInMatch">The player can go on with what he does, and reads what becomes of it.</param>
    /// <param name="isForTrophies">His match is: he reads what it costs to leave it.</param>
    public TournamentInviteBox(Action<bool> answer, int seconds, bool isInMatch, bool isForTrophies = false) : base("cup call")
    {
        (this.answer, this.isInMatch) = (answer, isInMatch);
        Dock = Dock.Fill;
        Order = isInMatch ? Theme.OverAll - 2 : Theme.OverAll + 1; // a question can wait as long as this
        if (isInMatch)
        {
            Children = [Small(seconds, isForTrophies, out accept)];
            SoundManager.PlaySound(SoundType.TEAM_BATTLE_RECIEVE_CALL);
            return;
        }
        Back = new() { Fill = Colour.Black.With(0.45f), Corner = 0 };
        CatchesPointer = true;
        Children =
        [
            new Column
            {
                Width = 520, Padding = 30, Gap = 14, Align = Align.Centre, Back = Theme.Panel,
                Children =
                [
                    new Image(Pictures.Find("toy_league_12")) { Size = new(150), Margin = (0, -20, 0, 0) },
                    new Label { Key = "cup_call", Width = 460, Align = Align.Centre, Style = Theme.Heading with { Size = 26 } },
                    new Countdown(seconds, null),
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new Button { Name = "accept", Key = "YES", MinSize = new(180, 60), Style = Theme.Key, Clicked = Accept }.As(out accept),
                            new Button { Name = "reject", Key = "NO", MinSize = new(150, 60), Style = Theme.Quiet, Clicked = Reject },
                        ],
                    },
                ],
            }.As(out var box),
        ];
        box.PopIn();
        SoundManager.PlaySound(SoundType.TEAM_BATTLE_RECIEVE_CALL);
    }

    [Page("Cup call", IsWindow = true)] static TournamentInviteBox Example() => new(_ => { }, 30, isInMatch: false);
    [Page("Cup call in a match", IsWindow = true)] static TournamentInviteBox ExampleInMatch() => new(_ => { }, 30, isInMatch: true, isForTrophies: true);
    [Page("Cup call in a match for fun", IsWindow = true)] static TournamentInviteBox ExampleForFun() => new(_ => { }, 30, isInMatch: true);

    Row Small(int seconds, bool isForTrophies, out Button accept) => new()
    {
        Dock = Dock.TopCentre, Position = new(0, -96), Padding = (14, 10), Gap = 12, Back = Theme.Panel, Align = Align.Centre,
        Children =
        [
            new Image(Pictures.Find("toy_league_12")) { Size = new(54) },
            new Column
            {
                Width = 330, Gap = 2,
                Children =
                [
                    new Label { Key = "cup_call", Style = Theme.Body with { Weight = Weight.Black } },
                    new Label { Key = AwayCost.StopsHero ? "cup_call_tournament" : "cup_call_match", Style = Theme.Small, IsActive = isForTrophies },
                ],
            },
            new Countdown(seconds, null),
            new Button { Name = "accept", Key = "YES", MinSize = new(86, 44), Clicked = Accept }.As(out accept),
            new Button { Name = "reject", Key = "NO", MinSize = new(86, 44), Style = Theme.Quiet, Clicked = Reject },
        ],
    };

    void Accept()
    {
        accept.IsUsable = false;
        answer(true);
        if (isInMatch)
            Destroy();
    }

    void Reject()
    {
        answer(false);
        Destroy();
    }
}
