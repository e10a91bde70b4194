using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A button whose caption others set, however it shows it.</summary>
public class ButtonWithTitle : Button
{
    public virtual string Title { get; set; } = "";
}

/// <summary>Shows its title in the first label that it has.</summary>
public class ButtonWithText : ButtonWithTitle
{
    Label text => Below<Label>().FirstOrDefault() ?? Caption;

    public override string Title { get => text.Text; set => text.Text = value; }
}

/// <summary>The same with letters that know tags, as all labels do.</summary>
public sealed class ButtonWithQUILL : ButtonWithText;
