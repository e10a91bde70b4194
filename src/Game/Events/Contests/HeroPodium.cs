using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Who has won, or will, as the player dreams of it: his hero on top, two others of his beside him.</summary>
static class HeroPodium
{
    static readonly Surface
        block = new() { Fill = 0xFFD36E, FillBelow = 0xC8702C, Corner = 10, RoundBottom = false },
        top = block with { Fill = 0xFFF0B8, FillBelow = 0xFFE08A };

    /// <param name="foot">So far above the lower edge of what it stands in.</param>
    /// <param name="emblem">What it is about, on the winner's step.</param>
    /// <param name="own">The step of the player's hero.</param>
    public static IEnumerable<Element> Build(float foot = 0, float scale = 1, Image? emblem = null, int own = 1)
    {
        var first = HeroShopPanel.Chosen;
        GameVars.TypeOfHero[] others = [.. GameVars.AllHeroes.Where(hero => hero != first).OrderBy(hero => PlayerHeroList.CanPlay(hero) ? 0 : 1).Take(2)];
        var best = new Queue<GameVars.TypeOfHero>(others);
        GameVars.TypeOfHero On(int step) => step == own ? first : best.Dequeue();
        (GameVars.TypeOfHero Hero, float X, float Tall, float Size)[] places = [(On(2), -122, 84, own == 2 ? 230 : 190), (On(3), 122, 62, own == 3 ? 230 : 190), (On(1), 0, 132, own == 1 ? 250 : 200)];
        foreach (var (place, (_, x, tall, _)) in places.Index())
            yield return Block(x * scale, tall * scale, (place + 1) % 3 + 1, x == 0 ? emblem : null);
        foreach (var (hero, x, tall, size) in places)
            yield return new Image(Pictures.Find($"glad_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}"))
            {
                Dock = Dock.BottomCentre, Position = new(x * scale, foot + (tall - size * 0.07f - 8) * scale), Size = new(size * scale)
            };

        Element Block(float x, float tall, int place, Image? emblem)
        {
            if (emblem is not null)
                (emblem.Dock, emblem.Position, emblem.Size) = (Dock.TopCentre, new(0, -26 * scale), new(94 * scale));
            return new()
            {
                Dock = Dock.BottomCentre, Position = new(x, foot), Size = new(122 * scale, tall), Back = block, Children =
                [
                    new Element { Dock = Dock.TopStrip, Height = 14 * scale, Back = top },
                    emblem is not null ? emblem : new Label($"{place}")
                    {
                        Dock = Dock.TopCentre, Position = new(0, -16 * scale),
                        Style = Theme.Title with { Size = 42 * scale, LineHeight = 1, Outline = 0, Drop = 0, Colour = new Colour(0.55f, 0.25f, 0.08f, 0.6f) }
                    },
                ],
            };
        }
    }
}
