using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes off, and lets go of the glider. The one thing to do at that moment, so it is large; the space bar does the same.</summary>
public sealed class GliderButton : Button
{
    readonly Label hint;
    Action? use;

    public GliderButton()
    {
        (Name, Dock, Position, Size, Style) = ("glider", Dock.BottomCentre, new(0, 162), new(250, 60), Theme.Key with { IconSize = 38 });
        Put(new Label { Key = "key_space", Dock = Dock.TopRight, Position = new(8, 10), Padding = (9, 3), Back = Theme.Panel with { Corner = 9, Shadow = 0 }, Style = Theme.Small with { Size = 13, Colour = Colour.White } });
        hint = Put(new Label { Key = "help_glide", Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 12), Style = Theme.Number with { Size = 17 }, Overflow = Overflow.Run });
        Clicked = () => use?.Invoke();
        SetActive(false);
    }

    public void TakeOff(Action action) => Offer(action, Pictures.TakeOff, "take_off", isFlying: false);
    public void Land(Action action) => Offer(action, Pictures.Land, "land", isFlying: true);

    void Offer(Action action, Sprite? picture, string key, bool isFlying)
    {
        (use, Icon, Key) = (action, picture, key);
        SetActive(true);
        hint.SetActive(isFlying);
        this.PopIn();
    }

    public void Refresh()
    {
        if (IsActiveInScene && Input.WentDown(Ruckus.Engine.Key.Space))
        {
            SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
            use?.Invoke();
        }
    }
}
