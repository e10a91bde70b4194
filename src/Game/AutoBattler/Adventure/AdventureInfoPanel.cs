/*
 * Shows the story page that opens an adventure or one of its chapters. The caller hands over a
 * filled model through Setup, then shows the panel, which builds its whole content from that model
 * at that moment. The button hides it again, and AdventureController waits for that closing to go
 * on to the next step, so the panel itself knows nothing of what follows.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is told when an adventure or one of its chapters begins.</summary>
public sealed class AdventureInfoModel
{
    public int adventureId;
    public GameVars.TypeOfHero typeOfHero;
    public string title = "", subtitle = "", description = "", progressTitle = "";
    /// <summary>
    /// Chapters done out of all chapters for an adventure's story, but the quest's own progress out
    /// of its maximum for a chapter's.
    /// </summary>
    public int progress, progresMax;
}

/// <summary>A page of paper: who tells it, what it is about, and how long it is.</summary>
public sealed class AdventureInfoPanel : FullPanel
{
    static readonly Surface paper = new()
    {
        Fill = 0xFFFAEC, FillBelow = 0xF1E4C6, Corner = 30, Lip = 0xC9B894, LipHeight = 8, Shadow = 24, ShadowDrop = 10,
    };

    /// <summary>
    /// Starts out as an empty model, so showing the panel before Setup draws blank texts instead of
    /// failing on null.
    /// </summary>
    AdventureInfoModel adventureInfoModel = new();

    public AdventureInfoPanel() : base("adventure info", new() { Fill = Theme.Ground.With(0.25f), FillBelow = Theme.Ground.With(0.6f), Corner = 0 }, order: null)
    {
        // Stays hidden until showHide(true), which AdventureMap.Cover calls once the panel has a
        // parent.
        IsActive = false;
    }

    [Page(IsWindow = true)]
    static AdventureInfoPanel Example()
    {
        var panel = new AdventureInfoPanel();
        // The single quest with chapter = 1 makes the chapter count 1, which goes into the
        // progress title; the bar stands at 0 of 1, and the texts come from the keys that start
        // with adventure_1_16.
        panel.Setup(AdventureController.ChapterModel(new() { quests = [new() { chapter = 1 }] }, new() { quest_id = 16, progress_max = 1 }));
        panel.showHide(true);
        return panel;
    }

    /// <summary>
    /// Only keeps the model. A panel that is already open goes on showing the old one until it is
    /// shown again.
    /// </summary>
    public void Setup(AdventureInfoModel model) => adventureInfoModel = model;

    public override void showHide(bool show)
    {
        // Drawn before the base shows it, and anew each time, since the model may have changed.
        // Hiding leaves the content as it is.
        if (show)
            Draw();
        base.showHide(show);
    }

    public void ClosePanel()
    {
        SoundManager.PlaySound(SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        showHide(false);
    }

    void Draw()
    {
        var model = adventureInfoModel;
        Children =
        [
            new Element
            {
                Dock = Dock.Centre, Position = new(60, 16), Size = new(760, 350), Back = paper, Children =
                [
                    new Column
                    {
                        // The left margin of 250 keeps the text clear of the hero; 760 - 250 - 40
                        // leaves 470, the description's greatest width.
                        Dock = Dock.Fill, Margin = (250, 30, 40, 34), Gap = 8, Align = Align.Stretch, Along = Align.Centre, Children =
                        [
                            new Label(model.title)
                            {
                                Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.OnPaper with
                                {
                                    Size = 19, Colour = 0x9C7A4C, Weight = Weight.Black
                                }
                            },
                            new Label(model.subtitle) { Height = 54, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 44 } },
                            new Label(model.description) { MaxSize = new(470, 130), Fits = true, Style = Theme.OnPaper with { Size = 21 } },
                            new Row
                            {
                                Gap = 14, Margin = (0, 14, 0, 0), Children =
                                [
                                    new Label(model.progressTitle)
                                    {
                                        Grow = 1, MaxSize = new(320, 48), Fits = true, Style = Theme.OnPaper with
                                        {
                                            Size = 18, Weight = Weight.Black
                                        }
                                    },
                                    new GainBar(model.progress, model.progresMax) { Width = 150, Height = 22, Colour = Theme.Gold },
                                ],
                            },
                        ],
                    },
                    new Image(Pictures.Find($"toy_{model.typeOfHero}_skin_0"))
                    {
                        Dock = Dock.BottomLeft, Position = new(-110, -34), Size = new(440), PassesPointer = true
                    }.As(out var heroImage),
                ],
            }.As(out var card),
            new Button
            {
                Name = "story on", Key = "continue", Dock = Dock.BottomRight, Position = new(-16, 14), Size = new(254, 92), Clicked = ClosePanel,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 36 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            },
        ];
        // Both were captured while the children were being built, so they can be animated only
        // from here on.
        card.PopIn();
        heroImage.PopIn(0.18f);
    }
}
