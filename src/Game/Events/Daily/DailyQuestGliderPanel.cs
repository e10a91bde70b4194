using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chest has held a glider: it comes last, and alone. The player owns it already.</summary>
public sealed class DailyQuestGliderPanel : FullPanel
{
    static readonly Surface sky = new() { Fill = 0x2C6AB8, FillBelow = 0x9AD8F0, Corner = 0 };

    DailyQuestGliderPanel(int glider) : base("glider won", sky)
    {
        Children =
        [
            new Rays { Size = new(1400), Position = new(0, 40), Colour = new Colour(1, 1, 0.8f, 0.45f) },
            new Column
            {
                Gap = 12, Align = Align.Centre, Children =
                [
                    new Label { Key = "glider_won", Style = Theme.Title with { Size = 46, Colour = 0xFFE07A } },
                    new Image(Pictures.Find($"toy_glider_skin_{glider}")) { Size = new(340) }.As(out var picture),
                    new Label { Key = $"glider_name_{glider}", Style = Theme.Heading with { Size = 28, Outline = 0.1f } },
                    new Button { Name = "take glider", Key = "take", MinSize = new(260, 68), Style = Theme.Key, Clicked = Claim }.As(out var take),
                ],
            },
        ];
        take.Add<PressedByEscape>();
        picture.PopIn(0.15f);
        picture.Put(new Sparks { Rate = 0, Size = new(200), Speed = 460, Lift = -260, Life = 2.2f, SparkSize = 24, Colours = [Theme.Gold, Colour.White] }).Burst(90);
        SoundManager.PlayOneOf("ui_all_yours");
    }

    [Page("Glider won", IsWindow = true)] static DailyQuestGliderPanel Example() => new(3);

    public static void Show(int glider) => GuiOrganize.instance.OrNull()?.Put(new DailyQuestGliderPanel(glider));

    void Claim()
    {
        Log.Info("Claimed glider");
        Dismiss();
    }
}
