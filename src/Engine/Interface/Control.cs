using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Something the player operates: it lights up under the pointer, gives way when pressed, and is dull while it can't be used.</summary>
public abstract class Control : Element
{
    bool isUsable = true, isOver, isHeld;
    float pressSpeed;

    /// <summary>False switches this control alone off; it still reports presses.</summary>
    public bool IsUsable
    {
        get => isUsable;
        set
        {
            isUsable = value;
            Motion.Enliven(this);
        }
    }

    /// <summary>Usable, and nothing above it is switched off.</summary>
    public bool IsReady
    {
        get
        {
            for (Element? at = this; at is not null; at = at.Parent)
                if (!at.IsInteractive)
                    return false;
            return isUsable;
        }
    }

    /// <summary>What is heard when it is used; the game knows what the value means, and what null does.</summary>
    public Enum? Sound { get; set; }

    /// <summary>Its place among neighbours that do the same, from 0: each sounds a note higher than the one before.</summary>
    public int Note { get; set; }

    /// <summary>A control was used and wants its sound.</summary>
    public static event Action<Control>? Sounding;

    /// <summary>The pointer came over a control that can be used.</summary>
    public static event Action<Control>? Lighting;

    /// <summary>A control was clicked, but can't be used.</summary>
    public static event Action<Control>? Refusing;

    private protected void Sounds() => Sounding?.Invoke(this);
    private protected override bool IsSolid => true;

    /// <summary>How far it is lit and pressed, each from 0 to 1; a released one swings a little beyond.</summary>
    private protected float Lit { get; private set; }
    private protected float Held { get; private set; }

    internal override bool Hears(Heard what) => what is Heard.Press or Heard.Release or Heard.Click || base.Hears(what);

    internal override void Hear(Heard what, Pointer pointer)
    {
        if (what is Heard.Enter or Heard.Leave)
            isOver = what == Heard.Enter;
        if (what == Heard.Enter && IsReady)
            Lighting?.Invoke(this);
        if (what is Heard.Press or Heard.Release && pointer.Id >= 0)
            isHeld = what == Heard.Press && IsReady;
        Motion.Enliven(this);
        if (what != Heard.Click)
            base.Hear(what, pointer);
        else if (IsReady)
        {
            Sounds();
            Use(pointer);
            base.Hear(what, pointer);
        }
        else
            Refusing?.Invoke(this);
    }

    /// <summary>The control was clicked while ready.</summary>
    private protected virtual void Use(Pointer pointer) { }

    /// <summary>Lives through a frame on the way to the look it should have; false when it has arrived.</summary>
    internal virtual bool Live(float seconds)
    {
        var isReady = IsReady;
        var (lit, held) = (isOver && isReady ? 1f : 0, isHeld && isReady ? 1f : 0);
        Lit = Toward(Lit, lit, seconds / Theme.Hover);
        for (var left = Math.Min(seconds, 0.1f); left > 0; left -= 0.004f)
        {
            pressSpeed += ((held - Held) * 900 - pressSpeed * 32) * Math.Min(left, 0.004f);
            Held += pressSpeed * Math.Min(left, 0.004f);
        }
        if (MathF.Abs(Held - held) < 0.002f && MathF.Abs(pressSpeed) < 0.05f)
            (Held, pressSpeed) = (held, 0);
        return Lit != lit || Held != held || pressSpeed != 0;
    }

    private protected static float Toward(float from, float to, float most) => from < to ? Math.Min(to, from + most) : Math.Max(to, from - most);

    internal override Matrix3x2? Bend
    {
        get
        {
            if (Held == 0 && Lit == 0)
                return null;
            var area = Area;
            // Large things move as far as small ones, not by the same share.
            var size = 1 + (Lit * 2 - Held * 5) / Math.Max(60, Math.Max(area.Width, area.Height));
            return Matrix3x2.CreateScale(size, area.Centre);
        }
    }

    internal override float Dullness => IsReady ? 0 : 0.75f;

    /// <summary>The tint of a lit or dull control.</summary>
    private protected Colour Light
    {
        get
        {
            var light = IsReady ? 1 + 0.09f * Lit - 0.06f * Held : 0.8f;
            return Shade * new Colour(light, light, light);
        }
    }
}
