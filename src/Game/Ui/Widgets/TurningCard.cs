using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card that lies on its face until it is turned. Its canvas needs an eye: see <see cref="Canvas.EyeDistance"/>.</summary>
public sealed class TurningCard : Element
{
    const float turns = 0.42f;

    static readonly Surface back = new()
    {
        Fill = 0x9A64B6, FillBelow = 0x6A3F96, Corner = 16, Edge = 0xF5ECD6, EdgeWidth = 5, Lip = 0x3A2258, LipHeight = 5, Shadow = 10,
        ShadowDrop = 4
    };

    readonly Element face;
    readonly Element cover;
    Movement? turning;

    public TurningCard(Element face)
    {
        (this.face, Size) = (face, new(CardFace.Wide, CardFace.Tall));
        Children =
        [
            face,
            new Element { Dock = Dock.Fill, Back = back, PassesPointer = true, Children = [new Image(Icons.Star) { Size = new(72) }] }.As(out cover)
        ];
        (face.Dock, face.PassesPointer) = (Dock.Centre, true);
        face.SetActive(false);
    }

    public bool IsTurned { get; private set; }

    /// <summary>Shows its face, and is a little larger while it turns.</summary>
    public void TurnOver(float after = 0, Action? done = null)
    {
        if (IsTurned)
            return;
        IsTurned = true;
        turning = this.Animate(after + turns, passed =>
        {
            var share = Motion.Eased(Math.Clamp((passed * (after + turns) - after) / turns, 0, 1), Ease.InOut);
            var isFace = share > 0.5f;
            face.SetActive(isFace);
            cover.SetActive(!isFace);
            Transform.LocalRotation = Turn.Euler(0, isFace ? (share - 1) * 180 : share * 180, 0);
            Scale = new(1 + 0.16f * MathF.Sin(share * MathF.PI));
        }, Ease.Linear, () =>
        {
            face.PassesPointer = false;
            done?.Invoke();
        });
    }

    /// <summary>Shows its face at once, whatever it was doing.</summary>
    public void ShowFace()
    {
        turning?.Stop();
        IsTurned = true;
        face.SetActive(true);
        cover.SetActive(false);
        Transform.LocalRotation = System.Numerics.Quaternion.Identity;
        Scale = System.Numerics.Vector2.One;
        face.PassesPointer = false;
    }
}
