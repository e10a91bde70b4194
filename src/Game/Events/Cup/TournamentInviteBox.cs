using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cup begins, and the player has half a minute to say that he comes. The lobby takes the box away again.</summary>
public sealed class TournamentInviteBox : BasePanel
{
    const int toAnswer = 30;

    readonly Button accept;
    readonly Action<bool> answer;

    public TournamentInviteBox(Action<bool> answer) : base("cup call")
    {
        this.answer = answer;
        Dock = Dock.Fill;
        Order = Theme.OverAll - 2;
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
                    new Countdown(toAnswer),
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

    [Page("Cup call", IsWindow = true)] static TournamentInviteBox Example() => new(_ => { });

    void Accept()
    {
        accept.IsUsable = false;
        answer(true);
    }

    void Reject()
    {
        answer(false);
        Destroy();
    }
}
