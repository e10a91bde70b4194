using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A video: what it shows, and what the first look at it pays.</summary>
public sealed class TutorialStartButton : Button
{
    /// <summary>What the game itself has of its videos.</summary>
    static readonly string[] pictures = ["toy_tower0", "toy_plant_health", "toy_deck_box_4", "toy_trophy", "toy_glider_skin_6"];

    readonly Row rewardHolder;
    readonly Image completed, videoThumb;

    public TutorialStartButton(TutorialVideoData video, bool isCompleted, Action<TutorialStartButton> chosen)
    {
        var trainingID = TrainingID = int.Parse(video.videoID);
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
                    new Element
                    {
                        Size = new(98, 60), Clips = true, Back = Theme.Panel with { Corner = 10 }, Children =
                        [
                            new Image(Pictures.Find(pictures[trainingID % pictures.Length])) { Dock = Dock.Fill, Corner = 10 }.As(out videoThumb),
                            new Image(Icons.Play) { Size = new(30) },
                        ],
                    },
                    new Column
                    {
                        Grow = 1, Children =
                        [
                            new Label
                            {
                                Key = "training_video", Values = [trainingID], Height = 28, Fits = true, Overflow = Overflow.Run,
                                Style = Theme.Heading with { Size = 20 }
                            },
                            new Label { Key = video.Page is null ? "comingSoon" : "training_video_about", Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
                        ],
                    },
                    new Row
                    {
                        Gap = 6, IsActive = !isCompleted, Children =
                        [
                            new Image(Pictures.Find(EndVideo.Pays.Currency.Picture())) { Size = new(32) }, new Label($"x{EndVideo.Pays.Amount}") { Style = Theme.Number }
                        ],
                    }.As(out rewardHolder),
                    new Image(Icons.Check) { Size = new(34), Tint = Tones.Ready, IsActive = isCompleted }.As(out completed),
                ],
            },
        ];
        if (video.Thumbnail is { } address)
            DownloadThumbnail(address);
    }

    void DownloadThumbnail(string address) => Http.Get(address, done: call =>
    {
        if (this != null && call.Status == PHPCommunicator.OK_CODE && Picture.Read(call.Body) is { } picture)
            videoThumb.Sprite = picture;
    });

    public int TrainingID { get; }

    /// <summary>The services pay; here it is seen.</summary>
    public void AnimateGold()
    {
        rewardHolder.SetActive(false);
        completed.SetActive(true);
        completed.PopIn();
        CurrencyPanelUI.Beside(this)?.Take(this, EndVideo.Pays.Amount, UICoinHandler.TypeOf(EndVideo.Pays.Currency));
    }
}
