using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Does the player like it? He may say so where others read it, tell us alone, or do it later.</summary>
public sealed class RateUsPopup : FullPanel
{
    const float wide = 380;

    readonly Action<int> OnClose;

    /// <param name="OnClose">With 0 for now, 1 for a letter and 2 for later.</param>
    public RateUsPopup(Action<int> OnClose) : base("rate us", new() { Fill = Theme.Ground.With(0.6f), Corner = 0 }, order: null)
    {
        this.OnClose = OnClose;
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Position = new(0, -40), Width = wide + 64, Back = Theme.Panel, Padding = (32, 60, 32, 28), Gap = 10, Align = Align.Centre,
                Children =
                [
                    new Image(Pictures.Find("toy_mayor"))
                    {
                        IsFree = true, Dock = Dock.TopCentre, Position = new(0, 200), Size = new(210), PassesPointer = true
                    },
                    new Label { Key = "rate_us_title", Width = wide, Align = Align.Centre, Style = Theme.Heading with { Size = 28 } },
                    new Label { Key = "rate_us_text", Width = wide, Align = Align.Centre, IsActive = StoreUtils.Address != "" },
                    Answer(0, "rate_us_now", Theme.Key), Answer(1, "rate_us_feedback", Theme.Cool), Answer(2, "rate_us_later", Theme.Quiet).As(out var later),
                ],
            }.As(out var panel),
        ];
        later.Add<PressedByEscape>();
        panel.PopIn();
    }

    [Page] static RateUsPopup Example() => new(_ => { });

    Button Answer(int index, string key, ButtonStyle style) => new()
    {
        IsActive = index > 0 || StoreUtils.Address != "", Name = key, Key = key, Size = new(wide, 54), Style = style,
        Clicked = () => Answered(index), Sound = index == 0 ? SoundType.GLOBAL_BUTTON_CLICK : SoundType.GLOBAL_CLOSE_BUTTON_CLICK,
    };

    /// <summary>Gone before anybody hears of it, so that the next panel has the room for itself.</summary>
    void Answered(int index)
    {
        Log.Info($"Clicked button #{index}");
        Dismiss();
        OnClose(index);
    }
}
