using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A video plays in the browser. Until the player is back, the music is silent.</summary>
public sealed class TutorialvideoController : BasePanel
{
    Action<bool>? OnClose;

    public TutorialvideoController() : base("video")
    {
        (Dock, Order, CatchesPointer, IsActive) = (Dock.Fill, Theme.OverAll - 4, true, false);
        Back = new() { Fill = Theme.Ground.With(0.85f), Corner = 0 };
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Gap = 22, Align = Align.Centre, Children =
                [
                    new Image(Icons.Play) { Size = new(110) },
                    new Label { Key = "training_video_about", Style = Theme.Heading },
                    new Button { Name = "video seen", Key = "continue", MinSize = new(260, 66), Style = Theme.Key, Clicked = OnVideoEnd },
                ],
            },
            new Button
            {
                Name = "leave video", Key = "skip_lesson", Dock = Dock.TopRight, Position = new(-20, -16), Style = Theme.Quiet,
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => OnVideoClosed(finish: false),
            },
        ];
    }

    [Page("Video")] static TutorialvideoController Example() => new() { IsActive = true };

    /// <param name="closed">Whether the player has seen it to its end.</param>
    public void PlayVideo(Uri page, Action<bool>? closed)
    {
        OnClose = closed;
        showHide(true);
        MusicManager.Mute(true);
        Application.Browse(page.AbsoluteUri);
    }

    public void OnVideoClosed(bool finish)
    {
        MusicManager.Mute(GameVars.muteMusic);
        showHide(false);
        OnClose?.Invoke(finish);
    }

    void OnVideoEnd() => OnVideoClosed(finish: true);
}
