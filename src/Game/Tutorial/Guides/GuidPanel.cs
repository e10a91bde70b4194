using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mayor proposes something: come along, or go your own way.</summary>
public sealed class GuidPanel : FullPanel
{
    static readonly Surface
        dusk = new() { Fill = Theme.Ground.With(0.2f), FillBelow = Theme.Ground.With(0.75f), Corner = 0 },
        paper = new() { Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 28, Lip = 0xC9B894, LipHeight = 6, Shadow = 16, ShadowDrop = 6 };

    readonly Action accept, ignore;

    /// <param name="accepts">The key of the golden button's word.</param>
    /// <param name="about">The title's key, and what it is about.</param>
    public GuidPanel(string description, string accepts, Action accept, Action ignore, string ignores = "skip_lesson",
        (string Title, string Picture)? about = null) : base("guide offer", dusk)
    {
        (this.accept, this.ignore) = (accept, ignore);
        var mayor = new Image(Pictures.Find("toy_mayor")) { Size = new(330) };
        var balloon = new Column
        {
            Back = paper, Padding = (34, 26, 34, 30), Gap = 22, Children =
            [
                .. about is var (title, picture) ? (Element[])[Head(title, picture)] : [],
                new Label { Key = description, Width = 440, Style = Theme.OnPaper with { Size = 29, Weight = Weight.Black } },
                Answers(accepts, ignores, out var no),
            ],
        };
        Children = [new Row { Gap = 10, Children = [mayor, balloon] }];
        if (about is not null)
            no.Add<PressedByEscape>(); // lessons are given up by a press alone
        mayor.PopIn();
        balloon.PopIn(0.25f);
    }

    Row Answers(string accepts, string ignores, out Button no) => new()
    {
        Gap = 14, Children =
        [
            new Button
            {
                Name = "accept", Key = accepts, MinSize = new(250, 70), Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } },
                Clicked = AcceptSuggestion,
            },
            new Button { Name = "ignore", Key = ignores, MinSize = new(130, 70), Style = Theme.Quiet, Clicked = IgnoreSuggestion }.As(out no),
        ],
    };

    static Row Head(string title, string picture) => new()
    {
        Gap = 16, Children =
        [
            new Image(Pictures.Find(picture)) { Size = new(84) },
            new Label { Key = title, Width = 340, Height = 50, Fits = true, Style = Theme.OnPaper with { Size = 36, Weight = Weight.Black, Colour = 0xA05A1C } },
        ],
    };

    [Page("City guide")]
    static GuidPanel ExampleOfGuide() => new("TimeSaveBuildingDescription", "guide_look", () => { }, () => { }, "guide_later",
        ("TimeSaveBuildingTitle", "hard"));

    [Page("Next training level")]
    static GuidPanel ExampleOfLevel() => new("tutorial_more_training", "training_begin", () => { }, () => { }, "guide_later", ("training_level_2", "toy_cop_skin_0"));

    [Page("Invitation to training")] static GuidPanel Example() => new("training_invitation", "training_begin", () => { }, () => { });

    public void AcceptSuggestion() => Leave(accept);
    public void IgnoreSuggestion() => Leave(ignore);

    void Leave(Action to)
    {
        Dismiss();
        to();
    }
}
