using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Who has felled whom, the last few, at the side of the screen.</summary>
public sealed class KillFeed : Column
{
    const int most = 4;
    const float shownFor = 6, face = 32;

    static readonly Surface card = new() { Fill = Theme.Ground.With(0.82f), Corner = 12 };

    public KillFeed() => (Gap, Align, PassesPointer) = (6, Align.End, true);

    public void Add(ObjectActor killer, ObjectActor killed)
    {
        if (Children.Count >= most)
            Children[0].Destroy();
        var isMine = killer.isMyHero() || killed.isMyHero();
        var notice = Put(new Row
        {
            Padding = (7, 5), Gap = 8, Back = isMine ? card with { Edge = Theme.Gold, EdgeWidth = 2 } : card,
            Children = [Named(killer), Face(killer), new Image(Icons.Sword) { Size = new(20) }, Face(killed), Named(killed)],
        });
        notice.Animate(Theme.Pop, t => (notice.Alpha, notice.Scale) = (t, new Vector2(0.8f + 0.2f * t)), Ease.Overshoot);
        notice.Transform.After(shownFor, () => notice.AlphaTo(0, 0.4f, done: notice.Destroy));
    }

    static Element Face(ObjectActor actor) => new Image(PictureOf(actor))
    {
        Size = new(face), Corner = 9, Padding = 2, Back = new() { Fill = actor.isMyHero() ? Theme.Gold : TeamColours.Of(actor.gameTeam), Corner = 10 },
    };

    static Label Named(ObjectActor actor) => new(InGameUtils.NameOf(actor)) { Style = Theme.Small with { Colour = Colour.White }, MaxSize = new(130, 24), Overflow = Overflow.Shorten };

    static Sprite? PictureOf(ObjectActor actor) => actor is HeroInfo hero && actor.IsHero() ? Pictures.Hero(hero.heroType) : actor.IsBuilding() ? Pictures.AttackTower : Pictures.AttackMinion;
}
