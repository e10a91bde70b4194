using System.Numerics;
using Ruckus.Engine;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>The banner: who, whom, with whose help, and what that makes him. Blue for the own side, red for the other one and for what threatens all.</summary>
public sealed class TopKillNotificationElement : Row
{
    /// <summary>Wider it would lie on the quests.</summary>
    static readonly Vector2 most = new(440, 100);

    const float myTime = 0.2f, face = 54, helper = 26;

    static readonly TextStyle headline = Theme.Heading with { Size = 27, Outline = 0.1f }, sentence = headline with { Size = 20 };
    static readonly Surface blueBack = Banner(0x40C6FF, 0xB8ECFF), redBack = Banner(0xFF0837, 0xFF9CAE);

    readonly Element killer, killed, assistsHolder;
    readonly Label myMessage, secondaryMessage;
    readonly Image icon;

    public TopKillNotificationElement()
    {
        Gap = 14;
        Padding = (14, 7);
        PassesPointer = true;
        Along = Align.Centre;
        Children =
        [
            new Image { Size = new(34) }.As(out icon),
            new Element { Size = new(face) }.As(out killer),
            new Column
            {
                Align = Align.Centre, Gap = 2,
                Children =
                [
                    new Label { Align = Align.Centre, MaxSize = most }.As(out myMessage),
                    new Label { Style = Theme.Small with { Colour = Colour.White, Outline = 0.1f } }.As(out secondaryMessage),
                    new Row { Gap = 4 }.As(out assistsHolder),
                ],
            },
            new Element { Size = new(face) }.As(out killed),
        ];
    }

    static Surface Banner(Colour fill, Colour edge) => new()
    {
        Fill = fill.With(0.92f), FillBelow = fill.Darker(0.25f).With(0.92f), Edge = edge, EdgeWidth = 2, Corner = 18
    };

    public void SetContent(NotificationInfoWithPriorityCombined notice)
    {
        var kind = notice.primaryMessage;
        var isOfArena = notice.Killer is null;
        var (hasFaces, own) = (!isOfArena && kind != Kind.ACE, !isOfArena && SideColours.IsFriend(notice.Killer!.gameTeam));
        Back = own ? blueBack : redBack;
        icon.SetActive(isOfArena);
        icon.Sprite = isOfArena ? Pictures.Find(kind == Kind.LAVA ? "notice_lava" : "notice_bomb") : null;
        (myMessage.Text, myMessage.Style) =
            isOfArena ? (Localization.Localize(kind == Kind.LAVA ? "lava_notice" : "bomb_notice"), sentence) : (Headline(notice), IsMine(notice) ? sentence : headline);
        secondaryMessage.SetActive(notice.hasSecondary && !isOfArena);
        secondaryMessage.Text = notice.hasSecondary ? Localization.Localize($"KillMessage{notice.secondaryMessage}") : "";

        killer.SetActive(hasFaces);
        killed.SetActive(hasFaces);
        killer.Children = hasFaces ? [Face((HeroInfo)notice.Killer!, face)] : [];
        killed.Children = hasFaces ? [Face((HeroInfo)notice.Killed!, face)] : [];
        assistsHolder.Children = hasFaces
            ? [.. notice.assists.OfType<HeroInfo>().Where(hero => hero.IsHero() && hero.playerID != notice.Killer!.playerID).Select(hero => Face(hero, helper))]
            : [];
        assistsHolder.SetActive(assistsHolder.Children.Count > 0);
        SetActive(true);
        Scale = Vector2.Zero;
        this.ScaleTo(1, myTime, Ease.Linear);
    }

    static string Headline(NotificationInfoWithPriorityCombined notice) =>
        Localization.Localize($"KillMessage{notice.primaryMessage}{(IsMine(notice) ? "ME" : "")}").ToUpperInvariant();

    /// <summary>Somebody has become the own nemesis, which is a whole sentence.</summary>
    static bool IsMine(NotificationInfoWithPriorityCombined notice) =>
        notice.primaryMessage == Kind.NEMESIS && !GameVars.spectateMode && notice.Killed!.playerID == GameVars.playerID;

    static Element Face(HeroInfo hero, float side) => new Image(Pictures.Hero(hero.heroType))
    {
        Size = new(side), Corner = side / 4, Padding = 3,
        Back = new() { Fill = InGameUtils.GetKillNotifColorColor(hero.gameTeam, hero.isMyHero()), Corner = side / 4 + 2 },
    };
}
