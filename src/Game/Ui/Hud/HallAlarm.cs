using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The own town hall is being struck: how much of it is left, below the clock, and the way there.
/// It leaves some seconds after the last blow, a little later when little is left.
/// </summary>
public sealed class HallAlarm : Element
{
    /// <summary>What else stands below the clock moves down by so much.</summary>
    public const float Tall = 82;

    const float stays = 4, staysUrgent = 7, danger = 0.3f, shakes = 0.35f, jumps = 0.45f, largest = 1.55f;

    public static readonly Colour Red = 0xFF5A45;

    static readonly Surface calm = new() { Fill = Theme.Ground.With(0.96f), Edge = Red, EdgeWidth = 3, Corner = 18, Shadow = 8, ShadowDrop = 4 },
        urgent = calm with { Fill = 0xE04A36, FillBelow = 0xB02A20, Edge = 0xFFE3D8 },
        ring = new() { Fill = 0x4A2A4C, FillBelow = 0x2A1C38, Edge = Red, EdgeWidth = 5, Corner = 100, Shadow = 8, ShadowDrop = 3 };

    readonly Element plate, badge;
    readonly Needle way;
    readonly Label words, share;
    readonly Bar left;
    readonly Image picture;
    readonly Goal goal = new();
    double struckAt = double.NegativeInfinity;
    float health = float.MaxValue, trail = 1;

    /// <param name="panels">Lists what the arrow must not lie on.</param>
    public HallAlarm(Action<List<Element>> panels)
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Children =
        [
            new Needle(panels, new Element { Size = new(76), Back = ring, Children = [Hall(78, new(0, 6))] }.As(out badge)).As(out way),
            new Element
            {
                Dock = Dock.TopCentre, Position = new(14, -70), Size = new(352, 62), IsActive = false,
                Children =
                [
                    new Label
                    {
                        Key = "hall_struck", Dock = Dock.TopStrip, Margin = (66, 7, 14, 0), Height = 24, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 18, Weight = Weight.Black },
                    }.As(out words),
                    new Bar { Dock = Dock.BottomStrip, Margin = (66, 0, 78, 10), Height = 18 }.As(out left),
                    new Label
                    {
                        Dock = Dock.BottomRight, Position = new(-12, 5), Width = 62, Height = 28, Align = Align.End, Along = Align.Centre,
                        Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 },
                    }.As(out share),
                    new Element { Dock = Dock.Left, Position = new(-34, 0), Size = new(88), Back = ring },
                    Hall(96, new(-38, 8)).As(out picture),
                ],
            }.As(out plate),
        ];
    }

    public Element Plate => plate;

    /// <summary>What the way there carries, while it shows.</summary>
    public Element? Badge => way.IsActive ? badge : null;

    public bool IsShown => plate.IsActive;

    static Image Hall(float size, Vector2 place) =>
        new(Pictures.Find("toy_mainbase")) { Dock = size > 80 ? Dock.Left : Dock.Centre, Position = place, Size = new(size) };

    /// <summary>Once a drawn frame.</summary>
    public void Refresh()
    {
        var hall = GameVars.spectateMode || ArenaMap.Singleton == null ? null : ArenaMap.GetMainBase(GameVars.gameTeam);
        if (hall == null)
            return;
        if (hall.health < health)
            struckAt = health == float.MaxValue ? struckAt : Clock.Now;
        health = hall.health;
        var (since, part) = (Clock.Now - struckAt, health / hall.maxHealth);
        var isUrgent = part < danger;
        var wasShown = plate.IsActive;
        plate.SetActive(!hall.dead && !GameVars.GameBlocked && since < (isUrgent ? staysUrgent : stays));
        way.SetActive(plate.IsActive);
        if (!plate.IsActive)
            return;
        if (!wasShown || isUrgent && plate.Back != urgent)
            plate.Animate(jumps, t => plate.Scale = new(largest + (1 - largest) * t), Ease.Bounce); // seen also beside a fight
        Show(part, isUrgent, (float)since);
        goal.TransformForTracking = hall.Transform;
        way.SetTrackingObject(goal);
    }

    void Show(float part, bool isUrgent, float since)
    {
        (plate.Back, words.Key) = isUrgent ? (urgent, "hall_falls") : (calm, "hall_struck");
        trail = MathF.Max(part, trail + (part - trail) * MathF.Min(1, 2.5f * Clock.RealDelta));
        (left.Value, left.Trail, left.Colour) = (part, trail, isUrgent ? Theme.Gold : Theme.TeamBlue.Lighter(0.15f));
        share.Text = $"{MathF.Ceiling(part * 100)}%";
        var shake = MathF.Max(0, 1 - since / shakes);
        (picture.Angle, picture.Scale) = (MathF.Sin(since * 50) * 9 * shake, new(1 + 0.14f * shake));
        if (isUrgent && since > jumps)
            plate.Scale = new(1 + 0.03f * MathF.Sin((float)Clock.Real * 9));
    }

    sealed class Goal : IObjectForTracking
    {
        public Transform TransformForTracking { get; set; } = null!;
    }
}
