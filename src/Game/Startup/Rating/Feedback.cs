using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Five questions to the player. Somebody reads the answers.</summary>
public sealed class Feedback : HubPage
{
    /// <summary>In the order in which they are handed over.</summary>
    static readonly string[] answers = ["answer1", "answer2", "answer3", "answer3b", "answer4"];

    readonly InputField[] fields;
    readonly Button submitButton;

    public Feedback() : base("feedback", Quarter.Town)
    {
        fields = [.. answers.Select((answer, at) => new InputField
        {
            Name = answer, Height = 48, Limit = Lengths.Opinion, Submitted = _ => (at + 1 < answers.Length ? fields![at + 1] : null)?.Focus()
        })];
        Body.Children =
        [
            new Column
            {
                Dock = Dock.TopCentre, Width = 680, Gap = 6, Align = Align.Stretch, Back = Theme.Panel, Padding = (30, 18, 30, 22),
                Children =
                [
                    .. answers.Zip(fields).SelectMany(pair => (Element[])
                        [new Label { Key = $"feedback_{pair.First}", Height = 24, Fits = true, Overflow = Overflow.Run }, pair.Second]),
                    new Button { Name = "send", Key = "rate_us_send", Height = 58, Margin = (0, 12, 0, 0), Clicked = OnButtonNext }.As(out submitButton),
                ],
            },
        ];
        OnSubmit = Send;
    }

    /// <summary>Takes the answers, and decides what becomes of them.</summary>
    public Action<string[]>? OnSubmit { get; set; }

    [Page] static Feedback Example() => Opened(new Feedback());

    /// <summary>Whoever was only called away, as by a friend, finds what he has written when he is back.</summary>
    public override void Close()
    {
        base.Close();
        Empty();
    }

    void Empty()
    {
        foreach (var field in fields)
            field.Text = "";
        submitButton.IsUsable = true;
    }

    void OnButtonNext()
    {
        if (fields.All(field => field.Text.Trim() == ""))
        {
            submitButton.Refuse();
            return;
        }
        submitButton.IsUsable = false;
        OnSubmit?.Invoke([.. fields.Select(field => field.Text.Trim())]);
    }

    void Send(string[] written) => PHPCommunicator.Send(new SendOpinions
    {
        answer1 = written[0], answer2 = written[1], answer3 = written[2], answer3b = written[3], answer4 = written[4],
    }, _ =>
    {
        GameVars.feedbackSent = true;
        if (isDisplayed)
            Close();
        else
            Empty();
        MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize("rate_us_thanks"));
    }, (_, _) => submitButton.IsUsable = true); // nobody writes it twice
}
