using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One quest beside the match: what to do, how far it is, and what it brings.</summary>
public sealed class QuestUI : Row
{
    static readonly Colour open = new(1, 0.92f, 0.016f), done = new(0, 1, 0);

    readonly Label title, rewardCoins;
    readonly Image tick, coin;
    string stitle = "";

    public QuestUI()
    {
        Gap = 6;
        Padding = (2, 0);
        PassesPointer = true;
        Children =
        [
            new Image(Icons.Check) { Size = new(18) }.As(out tick),
            new Label { Grow = 1, Style = Theme.Body with { Size = 15, Weight = Weight.Black, Outline = 0.1f, LineHeight = 1.05f } }.As(out title),
            new Label { Style = Theme.Number with { Size = 14 } }.As(out rewardCoins),
            new Image(Pictures.Find("soft")) { Size = new(16) }.As(out coin),
        ];
        Deactivate();
    }

    public void InitQuest(string title, int reward, int currentProgress, int requiredProgress)
    {
        stitle = title;
        UpdateProgress(currentProgress, requiredProgress);
        rewardCoins.Text = $"x {reward}";
        SetActive(true);
    }

    public void UpdateProgress(int currentProgress, int requiredProgress) => title.Text = $"{stitle} ({Math.Min(currentProgress, requiredProgress)}/{requiredProgress})";

    public void SetDone()
    {
        title.Tint = done;
        tick.Tint = done;
    }

    /// <summary>Flashes when the quest has just been earned.</summary>
    public void Flash() => coin.Add<fadeColor>();

    public void SetUndone()
    {
        title.Tint = open;
        tick.Tint = Colour.White.With(0.25f);
    }

    public void Deactivate()
    {
        SetUndone();
        SetActive(false);
    }
}
