using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One quest beside the match: what to do, how far it is, and how many stars it is worth.</summary>
public sealed class QuestUI : Row
{
    static readonly Colour open = 0xFFD36E, done = 0x7ED957;

    internal const float Largest = 15;

    static readonly TextStyle letters = Theme.Body with { Size = Largest, Weight = Weight.Black, Outline = 0.1f };

    readonly Label title, progress, rewardCoins;
    readonly Image tick, star;

    public QuestUI()
    {
        Gap = 6;
        Padding = (2, 0);
        PassesPointer = true;
        Children =
        [
            new Image(Icons.Check) { Size = new(18) }.As(out tick),
            new Label { Grow = 1, Height = 20, Fits = true, Overflow = Overflow.Run, Style = letters }.As(out title),
            new Label { Overflow = Overflow.Run, Style = letters }.As(out progress),
            new Label { Style = Theme.Number with { Size = 14 } }.As(out rewardCoins),
            new Image(Icons.Star) { Size = new(16) }.As(out star),
        ];
        Deactivate();
    }

    /// <summary>As large as they fit beside what is told of the progress.</summary>
    internal float Letters { get => title.ShownSize; set => title.FontSize = progress.FontSize = value; }

    public void InitQuest(string title, int reward, int currentProgress, int requiredProgress)
    {
        this.title.Text = title;
        UpdateProgress(currentProgress, requiredProgress);
        rewardCoins.Text = $"x {reward}";
        SetActive(true);
    }

    public void UpdateProgress(int currentProgress, int requiredProgress) =>
        progress.Text = $"({Math.Min(currentProgress, requiredProgress)}/{requiredProgress})";

    public void SetDone()
    {
        title.Tint = progress.Tint = done;
        tick.Tint = done;
    }

    /// <summary>Flashes when the quest has just been earned.</summary>
    public void Flash() => star.Add<fadeColor>();

    public void SetUndone()
    {
        title.Tint = progress.Tint = open;
        tick.Tint = Colour.White.With(0.25f);
    }

    public void Deactivate()
    {
        SetUndone();
        SetActive(false);
    }
}
