using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The news of kills, with all who have helped: the last few, at the side of the screen. The newest comes on top;
/// when the oldest has gone, the others slide down.
/// </summary>
public sealed class SideKillsNotificationsController : Element
{
    const int maxNotifications = 5;
    const float EXPIRATION_TIME = 5, FADE_TIME = 0.2f, DROP_SPEED = 100, positionOffset = 48, face = 32, helper = 20;

    static readonly Surface blueBack = Card(GameVars.teamAlly_MiniMapColor), redBack = Card(GameVars.teamEnemy_MiniMapColor), ownBack = Card(GameVars.teamAlly_MiniMapColor.With(0.8f));

    /// <summary>The oldest first.</summary>
    readonly List<Row> rows = [];
    ObjectActor? newest;

    public SideKillsNotificationsController() => (Size, PassesPointer) = (new(540, maxNotifications * positionOffset), true);

    static Surface Card(Colour fill) => new() { Fill = fill, Corner = 12 };

    /// <summary>Several notices may tell of one kill.</summary>
    public void AddKillNotification(ObjectActor killer, ObjectActor killed, ObjectActor[] assists)
    {
        if (rows.Count > 0 && ReferenceEquals(newest, killed))
            return;
        newest = killed;
        if (rows.Count == maxNotifications)
            RemoveOldest();
        var height = rows.Count == 0 ? 0 : rows[0].Position.Y + rows.Count * positionOffset;
        var row = Put(Tell(killer, killed, assists));
        row.Position = new(0, height);
        rows.Add(row);
        if (height > (maxNotifications - 1) * positionOffset)
            foreach (var (place, shown) in rows.Index())
                shown.Position = new(0, place * positionOffset);
        row.Animate(Theme.Pop, t => row.Alpha = t);
        row.Transform.After(EXPIRATION_TIME, () => row.AlphaTo(0, FADE_TIME, done: RemoveOldest));
    }

    void RemoveOldest()
    {
        rows[0].Destroy();
        rows.RemoveAt(0);
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh()
    {
        foreach (var (place, row) in rows.Index())
            if (row.Position.Y > place * positionOffset)
                row.Position = new(0, MathF.Max(place * positionOffset, row.Position.Y - DROP_SPEED * Clock.Delta));
    }

    static Row Tell(ObjectActor killer, ObjectActor killed, ObjectActor[] assists)
    {
        var card = killer.isMyHero() ? ownBack : SideColours.IsFriend(killer.gameTeam) ? blueBack : redBack;
        return new()
        {
            Dock = Dock.BottomRight, Padding = (7, 5), Gap = 8,
            Back = killer.isMyHero() || killed.isMyHero() ? card with { Edge = Theme.Gold, EdgeWidth = 2 } : card,
            Children =
            [
                Named(killer), Face(killer, face),
                .. assists.Where(one => one.IsHero() && one.playerID != killer.playerID).Select(one => Face(one, helper)),
                new Image(killed.IsHero() ? Icons.Skull : Icons.Sword) { Size = new(20) }, Face(killed, face), Named(killed),
            ],
        };
    }

    static Element Face(ObjectActor actor, float side) => new Image(PictureOf(actor))
    {
        Size = new(side), Corner = side / 3.5f, Padding = 2,
        Back = new() { Fill = InGameUtils.GetKillNotifColorColor(actor.gameTeam, actor.isMyHero()), Corner = side / 3 },
    };

    static Label Named(ObjectActor actor) => new(InGameUtils.NameOf(actor))
    {
        HasTags = false, Style = Theme.Small with { Colour = Colour.White, Outline = 0.08f }, MaxSize = new(130, 24), Overflow = Overflow.Shorten,
    };

    static Sprite? PictureOf(ObjectActor actor) =>
        actor is HeroInfo hero && actor.IsHero() ? Pictures.Hero(hero.heroType)
        : actor.IsTower() && !actor.IsMainBase() ? Pictures.AttackTower
        : actor.IsBuilding() || actor.typeCategory is >= GameVars.TypeOfCategory.npc_park_1 and <= GameVars.TypeOfCategory.npc_cemetery_3
            ? Pictures.Find($"toy_{actor.typeCategory}")
        : actor.IsDetonator() ? Pictures.Bomb : Pictures.AttackMinion;
}
