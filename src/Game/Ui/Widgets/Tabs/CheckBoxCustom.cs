using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A switch for settings: on until told otherwise.</summary>
public sealed class CheckBoxCustom : Toggle
{
    public CheckBoxCustom() => SetInitial(true);

    /// <summary>The player has changed it; with the new state.</summary>
    public event Action<bool> ChangeHappend { add => Changed += value; remove => Changed -= value; }

    public bool Checked => IsOn;

    /// <summary>Nobody is told.</summary>
    public void SetInitial(bool on) => SetQuietly(on);

    public void ClickOnCheckBox() => IsOn = !IsOn;
}
