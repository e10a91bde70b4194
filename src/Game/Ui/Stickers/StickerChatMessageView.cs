using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One sticker beside the face of who sent it. It slides in, stays a while and slides out again.</summary>
sealed class StickerChatMessageView : Row
{
    const float fromPos = -200, toPos = 0, slide = 0.25f, face = 38, picture = 50;

    static readonly Surface card = new() { Fill = Theme.Ground.With(0.82f), Corner = 12 };

    readonly Image sticker, playerImage, teamIndicator;
    Movement? life;

    public StickerChatMessageView()
    {
        Dock = Dock.BottomLeft;
        Back = card;
        Padding = (6, 3);
        Gap = 6;
        PassesPointer = true;
        IsActive = false;
        Children =
        [
            new Image { Size = new(face), Corner = face / 3.5f, Padding = 2 }.As(out playerImage),
            new Image { Size = new(picture) }.As(out sticker),
            new Image(Icons.Friends) { Size = new(18), Tint = TeamColours.Friend }.As(out teamIndicator),
        ];
    }

    public void SetMessage(Sprite shown, HeroInfo hero, StickerChatMessage.MessageType type, float duration)
    {
        life?.Stop();
        SetActive(true);
        (sticker.Sprite, playerImage.Sprite) = (shown, Pictures.Hero(hero.heroType));
        playerImage.Back = new() { Fill = InGameUtils.GetKillNotifColorColor(hero.gameTeam, hero.isMyHero()), Corner = face / 3 };
        teamIndicator.SetActive(type == StickerChatMessage.MessageType.TEAM);
        SetMessageActive(true);
        Position = Vector2.Zero;
        var length = duration + slide;
        life = this.Animate(length, passed => Slide(passed * length, duration), Ease.Linear, () => SetActive(false));
    }

    /// <summary>The newest one stands out.</summary>
    public void SetMessageActive(bool isNewest) => (Alpha, Scale) = isNewest ? (1, new Vector2(1.2f)) : (0.7f, Vector2.One);

    void Slide(float passed, float duration)
    {
        var inside = passed < duration ? Motion.Eased(MathF.Min(1, passed / slide), Ease.Out) : 1 - Motion.Eased((passed - duration) / slide, Ease.In);
        Position = Position with { X = fromPos + (toPos - fromPos) * inside };
    }
}
