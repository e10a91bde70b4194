using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns over a few pictures, again and again.</summary>
public sealed class ChangeImages : ElementComponent
{
    /// <summary>The interval is told in pictures of so many a second.</summary>
    const float FrameInterval = 60, ReferenceFrameRate = 60;

    // ---- set with the image
    public Image? Target;
    public IReadOnlyList<Sprite> Images = [];

    protected override void Started()
    {
        Target ??= Object as Image;
        if (Images.Count > 0)
            Run(TurnOver());
    }

    IEnumerator<Wait> TurnOver()
    {
        for (var index = 0; ; index = (index + 1) % Images.Count)
        {
            Target!.Sprite = Images[index];
            yield return Wait.Seconds(FrameInterval / ReferenceFrameRate);
        }
    }
}
