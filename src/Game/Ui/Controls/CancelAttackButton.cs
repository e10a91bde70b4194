using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shown while an ability is aimed: let go here, and nothing happens.</summary>
public sealed class CancelAttackButton : Element
{
    public CancelAttackButton()
    {
        (Size, Back) = (new(54, 54), Theme.Danger.Face with { Corner = 27 });
        Children = [new Label("×") { Dock = Dock.Fill, Style = Theme.Title, Align = Align.Centre, PassesPointer = true }];
        Entered = _ => Hover(true);
        Left = _ => Hover(false);
        Ativate(false);
    }

    public bool IsHovered { get; private set; }

    public void Ativate(bool activate)
    {
        Hover(false);
        SetActive(activate);
    }

    /// <summary>The same as letting go here.</summary>
    internal void Choose() => Hover(true);

    void Hover(bool hovered) => (IsHovered, Scale) = (hovered, new(hovered ? 2 : 1));
}
