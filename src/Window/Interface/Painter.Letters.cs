/*
 * Draws laid-out text as quads from the glyph atlas, with its drop, outline and underlines. Text
 * paints from back to front: the dropped copy, the thickened copy, the letters themselves, then
 * the lines. The first three are passes of Letters, which turns the thickening into another limit
 * on the same stored distances, so no pass needs a texture of its own.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

public sealed partial class Painter
{
    public override void Text(Lettering text, Vector2 corner, TextStyle style, Colour colour)
    {
        if (Alpha * colour.A <= 0)
            return;
        // Lines around letters first, so that none covers its neighbour.
        var edge = style.OutlineColour.With(style.OutlineColour.A * colour.A);
        if (style.Drop > 0)
            Letters(text, corner - new Vector2(0, style.Drop * style.Size), edge, style.Outline, keepsColour: false);
        if (style.Outline > 0)
            Letters(text, corner, edge, style.Outline, keepsColour: false);
        Letters(text, corner, colour, 0, keepsColour: true);
        for (var i = 0; i < text.Underlines.Count; i++)
        {
            var line = text.Underlines[i];
            var at = corner + line.At - new Vector2(0, line.Size * 0.14f);
            Line(at, at + new Vector2(line.Length, 0), line.Size * 0.07f, line.Colour is { } own ? own.With(own.A * colour.A) : colour);
        }
    }

    /// <param name="grown">How much the letters are thickened, as a share of their size.</param>
    void Letters(Lettering text, Vector2 corner, Colour colour, float grown, bool keepsColour)
    {
        // About 0.18 of a letter's size, and grown must stay below it. At 0.05 letters end at 0.5
        // - 0.05 / 0.36 = 0.36 in the texture; at 0.18 that limit is 0 and no edge is left.
        const float reach = (float)GlyphAtlas.Reach / GlyphAtlas.Em;
        // So many letters take 16384 corners, which ushort indices and one page of Batches can
        // hold.
        const int atOnce = 4096;
        var shown = Shown(colour);
        var (letters, narrowed) = (text.Letters, new Vector2(text.Narrowed, 1));
        for (var begin = 0; begin < letters.Count; begin += atOnce)
        {
            Start();
            for (var i = begin; i < letters.Count && i < begin + atOnce; i++)
            {
                var letter = letters[i];
                // Of may move the entries of its dictionary when it adds one, so this reference
                // serves only until the next letter.
                ref readonly var place = ref glyphs.Of(letter.Code, letter.Weight);
                var pen = corner + letter.At;
                // Of the room around the letter, no more than its thickened edge needs.
                var spare = Math.Max(0, reach - grown - 1 / (letter.Size * zoom));
                Vector2 low = pen + (place.From + new Vector2(spare)) * letter.Size * narrowed, high = pen + (place.To - new Vector2(spare)) * letter.Size * narrowed;
                // Trimmed by the same share as the quad, or the letter would be stretched.
                Vector2 from = place.Min + glyphs.Unit * spare, to = place.Max - glyphs.Unit * spare;
                // The texture's whole range of distances spans so many pixels here.
                var extra = new Vector2(0.5f - grown / (2 * reach), 2 * reach * letter.Size * zoom);
                // Tagged letters still fade with the alpha of the whole text.
                var own = keepsColour && letter.Colour is { } tagged ? Shown(tagged.With(tagged.A * colour.A)) : shown;
                var first = Corner(low, own, from, extra);
                Corner(new(low.X, high.Y), own, new(from.X, to.Y), extra);
                Corner(high, own, to, extra);
                Corner(new(high.X, low.Y), own, new(to.X, from.Y), extra);
                Quad(first, first + 1, first + 2, first + 3);
            }
            Finish(Ink.Letters, glyphs.Texture);
        }
    }
}
