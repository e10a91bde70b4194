using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Any figure as a monument.</summary>
static class Bronze
{
    static readonly Dictionary<string, Shape> cast = [];

    public static Shape Of(string figure) => cast.TryGetValue(figure, out var shape) ? shape : cast[figure] = Cast(Figures.Get(figure).Shape);

    static Shape Cast(Shape model)
    {
        // From afar is near enough for something that stands on a plinth.
        var shape = model.Coarser.Length > 0 ? model.Coarser[^1].Shape : model;
        return new()
        {
            Name = $"bronze {model.Name}", Points = shape.Points, Normals = shape.Normals, Corners = shape.Corners,
            Colours = Array.ConvertAll(shape.Colours, Metal)
        };
    }

    /// <summary>Keeps light and dark, so that a face stays a face.</summary>
    static uint Metal(uint colour)
    {
        var light = colour >> 24 != 0 ? 0.5f : ((colour >> 16 & 255) * 0.3f + (colour >> 8 & 255) * 0.59f + (colour & 255) * 0.11f) / 255;
        static uint Between(float share, uint low, uint high) => (uint)float.Lerp(low, high, share);
        return Between(light, 0x5A, 0xE8) << 16 | Between(light, 0x3C, 0xB4) << 8 | Between(light, 0x24, 0x60);
    }
}
