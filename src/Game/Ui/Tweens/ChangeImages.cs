using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns over a few pictures, again and again.</summary>
public sealed class ChangeImages : ElementComponent
{
    // ---- set with the image; the interval is told in pictures of so many a second
    public Image? Target;
    public IReadOnlyList<Sprite> Images = [];
    public float FrameInterval = 60, ReferenceFrameRate = 60;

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
