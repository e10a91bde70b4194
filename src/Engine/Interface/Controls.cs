using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Something the player operates: it lights up under the pointer, gives way when pressed, and is dull while it can't be used.</summary>
public abstract class Control : Element
{
    /// <summary>False switches this control alone off; it still reports presses.</summary>
    public bool IsUsable { get; set; } = true;

    /// <summary>Usable, and so is everything above it.</summary>
    public bool IsReady => throw new NotImplementedException();

    /// <summary>What is heard when it is used; the game knows what the value means, also that of null.</summary>
    public Enum? Sound { get; set; }

    /// <summary>A control was used and wants its sound.</summary>
    public static event Action<Control>? Sounding;

    private protected void Sounds() => Sounding?.Invoke(this);
    private protected override bool IsSolid => true;
}

/// <summary>Calls <see cref="Element.Clicked"/>. With a text, an icon or both, or with any children.</summary>
public class Button : Control
{
    public string Text { get; set; } = "";
    public string? Key { get; set; }
    public Sprite? Icon { get; set; }
    public ButtonStyle Style { get; set; } = Theme.Key;
}

/// <summary>On or off.</summary>
public class Toggle : Control
{
    /// <summary>Setting it tells <see cref="Changed"/> when it changes.</summary>
    public bool IsOn { get; set; }
    public Action<bool>? Changed { get; set; }
    public void SetQuietly(bool on) => throw new NotImplementedException();
    public string? Key { get; set; }
    public string Text { get; set; } = "";
}

public class Slider : Control
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public float Value { get; set; }
    public bool IsWhole { get; set; }
    /// <summary>The value on a scale from 0 to 1.</summary>
    public float Share { get; set; }
    public Action<float>? Changed { get; set; }
    public void SetQuietly(float value) => throw new NotImplementedException();
}

public class InputField : Control
{
    public string Text { get; set; } = "";
    public string Hint { get; set; } = "";
    public string? HintKey { get; set; }
    public int Limit { get; set; } = 200;
    public bool IsSecret { get; set; }
    public Func<char, bool>? Takes { get; set; }
    public Action<string>? Changed { get; set; }

    /// <summary>The player pressed Enter or went elsewhere.</summary>
    public Action<string>? Ended { get; set; }
    public bool HasFocus => throw new NotImplementedException();
    public void Focus() => throw new NotImplementedException();
    public void Leave() => throw new NotImplementedException();
    public void SetQuietly(string text) => throw new NotImplementedException();
}

public class DropDown : Control
{
    public IReadOnlyList<string> Options { get; set; } = [];

    /// <summary>Index of the chosen option; -1 for none.</summary>
    public int Selected { get; set; } = -1;
    public Action<int>? Changed { get; set; }
    public void SetQuietly(int selected) => throw new NotImplementedException();
    public bool IsOpen { get; set; }
}

/// <summary>Shows how far something is.</summary>
public class Bar : Element
{
    public float Value { get; set; }
    public Colour Colour { get; set; } = Theme.Gold;
}
