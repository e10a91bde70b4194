using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The bottle of an automatic battle. What the fallen leave flies into it.</summary>
public class ElixirUI : Element
{
    const float flight = 0.7f;
    const int drop = 10, mostDrops = 4;

    readonly NumberLabel amount;

    public ElixirUI()
    {
        Name = "elixir";
        Size = new(92, 92);
        PassesPointer = true;
        Children =
        [
            new Image(Icons.Elixir) { Dock = Dock.TopCentre, Position = new(0, 18), Size = new(78) },
            new NumberLabel { Dock = Dock.BottomCentre, Style = Theme.Number with { Size = 30, Colour = 0xF0D4FF } }.As(out amount),
        ];
    }

    public void SetData(float elixir) => amount.Value = (int)elixir;

    /// <summary>Of whoever comes next. The controls tell it themselves, as a rule.</summary>
    public virtual void SetPrice(float price) { }

    /// <param name="on">What the drops fly over.</param>
    /// <param name="place">In the world.</param>
    public void Gather(Element on, Vector3 place, float gain)
    {
        if (Camera.Main is not { } camera)
            return;
        for (var number = 0; number < Math.Clamp((int)gain / drop, 1, mostDrops); number++)
        {
            var image = on.Put(new Image(Icons.Elixir) { Size = new(26), PassesPointer = true });
            var (from, to) = (on.FromScreen(camera.ToScreen(place)), on.FromScreen(ToScreen(Area.Centre)));
            var aside = from + new Vector2((number - 1) * 26, 34 + number % 2 * 14);
            image.Animate(flight + number * 0.05f, share =>
            {
                var away = Vector2.Lerp(from, aside, Motion.Eased(Math.Min(1, share / 0.3f), Ease.Out));
                image.Position = Vector2.Lerp(away, to, MathF.Pow(Math.Clamp((share - 0.25f) / 0.75f, 0, 1), 2));
            }, Ease.Linear, () =>
            {
                this.Thank(0.12f);
                image.Destroy();
            });
        }
    }
}

/// <summary>Beside the bottle stands what the next hero costs.</summary>
public sealed class ElixirUIV2 : ElixirUI
{
    readonly NumberLabel labelPrice;

    public ElixirUIV2() => Put(new Row
    {
        Dock = Dock.TopRight, Position = new(12, 12), Back = Theme.Pill with { Fill = Theme.Ground.With(0.92f) }, Padding = (6, 0, 9, 0), Gap = 3,
        PassesPointer = true,
        Children = [new Image(Icons.Plus) { Size = new(14) }, new NumberLabel { Style = Theme.Number with { Size = 18 } }.As(out labelPrice)],
    });

    public override void SetPrice(float price) => labelPrice.Value = (int)price;
}
