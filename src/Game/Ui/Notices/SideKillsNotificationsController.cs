using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Who has felled whom, and with whose help: the last few, at the side of the screen, the newest on top.</summary>
public sealed class SideKillsNotificationsController : Column
{
    const int maxNotifications = 5;
    const float EXPIRATION_TIME = 5, FADE_TIME = 0.2f, face = 32, helper = 20;

    static readonly Surface card = new() { Fill = Theme.Ground.With(0.82f), Corner = 12 };

    ObjectActor? newest;

    public SideKillsNotificationsController() => (Gap, Align, PassesPointer) = (6, Align.End, true);

    /// <summary>Several notices may tell of one kill.</summary>
    public void AddKillNotification(ObjectActor killer, ObjectActor killed, ObjectActor[] assists)
    {
        if (Children.Count > 0 && ReferenceEquals(newest, killed))
            return;
        newest = killed;
        if (Children.Count >= maxNotifications)
            Children[^1].Destroy();
        var isMine = killer.isMyHero() || killed.isMyHero();
        var notice = Put(new Row
        {
            Padding = (7, 5), Gap = 8, Back = isMine ? card with { Edge = Theme.Gold, EdgeWidth = 2 } : card,
            Children =
            [
                Named(killer), Face(killer, face),
                .. assists.Where(one => one.IsHero() && one.playerID != killer.playerID).Select(one => Face(one, helper)),
                new Image(killed.IsHero() ? Icons.Skull : Icons.Sword) { Size = new(20) }, Face(killed, face), Named(killed),
            ],
        }, order: 0);
        notice.Animate(Theme.Pop, t => (notice.Alpha, notice.Scale) = (t, new Vector2(0.8f + 0.2f * t)), Ease.Overshoot);
        notice.Transform.After(EXPIRATION_TIME, () => notice.AlphaTo(0, FADE_TIME, done: notice.Destroy));
    }

    static Element Face(ObjectActor actor, float side) => new Image(PictureOf(actor))
    {
        Size = new(side), Corner = side / 3.5f, Padding = 2,
        Back = new() { Fill = actor.isMyHero() ? Theme.Gold : TeamColours.Of(actor.gameTeam), Corner = side / 3 },
    };

    static Label Named(ObjectActor actor) => new(InGameUtils.NameOf(actor))
    {
        Style = Theme.Small with { Colour = Colour.White }, MaxSize = new(130, 24), Overflow = Overflow.Shorten,
    };

    static Sprite? PictureOf(ObjectActor actor) => actor is HeroInfo hero && actor.IsHero() ? Pictures.Hero(hero.heroType)
        : actor.IsBuilding() ? Pictures.AttackTower : Pictures.AttackMinion;
}
