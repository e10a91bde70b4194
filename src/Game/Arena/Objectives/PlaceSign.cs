using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Says on the ground, above it and on the minimap what a place of the arena is about, and how long until that changes.</summary>
public sealed class PlaceSign : Component
{
    public const uint Free = 0xF4F0E8, Awake = 0xFFC848, Soon = 0x9CF070;

    PlaceOnMiniMap? icon;
    Label? number;

    // ---- set by the arena
    public GroundMark? clock;
    public string picture = "";
    public float sizeOnMap = 14, height = 3;

    /// <summary>On the minimap it lies over the heroes, not below them.</summary>
    public bool isOverHeroes;

    /// <summary>Share of the time that has passed; nothing is awaited at 1.</summary>
    public float Passed { get; set; } = 1;
    public int Seconds { get; set; }
    public uint Colour { get; set; } = Free;

    /// <summary>For places whose picture changes.</summary>
    public string Suffix { get; set; } = "";

    /// <summary>Colours the picture on the minimap.</summary>
    public Colour Tint { get; set; } = Engine.Colour.White;
    public bool IsShown { get; set; } = true;

    /// <summary>So far beside its place on the minimap, where somebody's face is.</summary>
    public float Aside { get; set; }

    /// <summary>A clock is shown for as long as something is awaited; seconds only where somebody set them.</summary>
    public void Await(float passed, int seconds, uint colour) => (Passed, Seconds, Colour) = (passed, seconds, colour);

    protected override void Frame()
    {
        if (clock != null)
        {
            clock.IsOn = IsShown && Passed < 1;
            (clock.Progress, clock.Colour) = (Passed, Colour);
        }
        if (InGameUtils.GetInGameGUI() is not { } shown)
            return;
        if (icon == null)
        {
            icon = (isOverHeroes ? shown.Minimap.ActorIconsHolder4Bomber : shown.Minimap.ActorIconsHolder4Tower).Put(new PlaceOnMiniMap(sizeOnMap));
            icon.Turn(InGameUtils.GetMapAngleForTeam(GameVars.gameTeam), 1);
        }
        icon.SetActive(IsShown);
        icon.Place(Minimap.ToMap(Transform.Position) + new Vector2(Aside, Aside) * (icon.Angle == 0 ? 1 : -1));
        icon.Show(picture == "" ? null : Pictures.Find(picture + Suffix), Passed, Colour, Tint);
        ShowSeconds(shown);
    }

    void ShowSeconds(InGameGUI shown)
    {
        if (number == null)
        {
            if (Seconds <= 0)
                return;
            number = shown.HealthbarsHolder.Put(new Label { Style = Theme.Number with { Size = 26 }, Overflow = Overflow.Run, PassesPointer = true });
        }
        number.SetActive(IsShown && Seconds > 0);
        if (!number.IsActive)
            return;
        number.Text = $"{Seconds}";
        number.ScreenPosition = Camera.Main!.ToScreen(Transform.Position + new Vector3(0, height, 0));
    }

    protected override void Destroyed()
    {
        icon.OrNull()?.Destroy();
        number.OrNull()?.Destroy();
    }
}

/// <summary>A picture, or a dot where there is none, within a clock while something is awaited.</summary>
public sealed class PlaceOnMiniMap : SimpleIconOnMiniMap
{
    readonly Image image;
    float passed = 1;

    public PlaceOnMiniMap(float size) : base(size) => Children = [new Image { Dock = Dock.Fill, PassesPointer = true }.As(out image)];

    public void Show(Sprite? picture, float passed, uint colour, Colour tint)
    {
        this.passed = passed;
        this.colour = colour;
        (image.Sprite, image.Tint) = (picture, tint);
        image.SetActive(picture is not null);
    }

    protected override void Paint(Brush brush)
    {
        if (passed >= 1)
        {
            if (!image.IsActive)
                base.Paint(brush);
            return;
        }
        brush.Arc(Vector2.Zero, Size.X / 2, 4, 0, 360, Theme.Ground.With(0.8f));
        brush.Arc(Vector2.Zero, Size.X / 2, 2, 0, 360 * passed, colour);
    }
}
