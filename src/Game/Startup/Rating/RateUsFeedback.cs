using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Some stars, and what could be better.</summary>
public sealed class RateUsFeedback : FullPanel
{
    const float wide = 480;
    readonly StarRating starRating;
    readonly InputField inputField;
    readonly Button send;
    readonly Action<int, int, string> OnClose;

    /// <param name="OnClose">With 0 for sent and 1 for not, the stars and the words.</param>
    public RateUsFeedback(Action<int, int, string> OnClose) : base("feedback", new() { Fill = Theme.Ground.With(0.6f), Corner = 0 }, order: null)
    {
        this.OnClose = OnClose;
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Width = wide + 64, Back = Theme.Panel, Padding = (32, 28), Gap = 16, Align = Align.Centre,
                Children =
                [
                    new Label { Key = "rate_us_better", Width = wide, Align = Align.Centre, Style = Theme.Heading },
                    new StarRating().As(out starRating),
                    new InputField { Name = "comment", Width = wide, Height = 54, Limit = Lengths.Complaint, HintKey = "rate_us_comment" }.As(out inputField),
                    new Row
                    {
                        Gap = Theme.Gap,
                        Children =
                        [
                            new Button { Name = "send", Key = "rate_us_send", Size = new(220, 56), Clicked = Send }.As(out send),
                            new Button { Name = "later", Key = "rate_us_later", Style = Theme.Quiet, Size = new(220, 56), Clicked = () => Answered(1) }
                                .As(out var later),
                        ],
                    },
                ],
            }.As(out var panel),
        ];
        later.Add<PressedByEscape>();
        panel.PopIn();
    }

    [Page] static RateUsFeedback Example() => new((_, _, _) => { });

    void Send()
    {
        if (starRating.Rating > 0 || inputField.Text.Trim() != "")
            Answered(0);
        else
            send.Refuse();
    }

    void Answered(int index)
    {
        Log.Info($"Clicked button #{index}");
        Dismiss();
        OnClose(index, starRating.Rating, inputField.Text);
    }
}
