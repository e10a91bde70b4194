using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A video: what it shows, and what the first look at it pays.</summary>
public sealed class TutorialStartButton : Button
{
    readonly int reward;
    readonly Row rewardHolder;
    readonly Image completed;

    public TutorialStartButton(int trainingID, int reward, bool isCompleted, Action<TutorialStartButton> chosen)
    {
        TrainingID = trainingID;
        this.reward = reward;
        Name = $"video {trainingID}";
        Back = Theme.DarkCard;
        Size = new(450, 76);
        Clicked = () => chosen(this);
        Children =
        [
            new Row
            {
                Dock = Dock.Fill, Padding = (16, 8), Gap = 12, PassesPointer = true, Children =
                [
                    new Image(Icons.Play) { Size = new(40) },
                    new Column
                    {
                        Grow = 1, Children =
                        [
                            new Label
                            {
                                Key = "training_video", Values = [trainingID], Height = 28, Fits = true, Overflow = Overflow.Run,
                                Style = Theme.Heading with { Size = 20 }
                            },
                            new Label { Key = "training_video_about", Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
                        ],
                    },
                    new Row
                    {
                        Gap = 6, IsActive = !isCompleted, Children =
                        [
                            new Image(Pictures.Find("soft")) { Size = new(32) }, new Label($"x{reward}") { Style = Theme.Number }
                        ],
                    }.As(out rewardHolder),
                    new Image(Icons.Check) { Size = new(34), Tint = Tones.Ready, IsActive = isCompleted }.As(out completed),
                ],
            },
        ];
    }

    public int TrainingID { get; }

    /// <summary>The services pay; here it is seen.</summary>
    public void AnimateGold()
    {
        rewardHolder.SetActive(false);
        completed.SetActive(true);
        completed.PopIn();
        CurrencyPanelUI.Beside(this)?.Take(this, reward, UICoinHandler.CurrencyType.soft);
    }
}
