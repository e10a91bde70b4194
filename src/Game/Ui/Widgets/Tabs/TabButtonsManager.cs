using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tabs of which one is marked. Each runs its action whenever it is chosen, also once more.</summary>
public sealed class TabButtonsManager : ElementComponent
{
    // ---- set with the tabs
    public ButtonForTab[] buttons = [];

    ButtonForTab? activeButton;
    Action[] actions = [];

    protected override void Created()
    {
        base.Created();
        foreach (var (index, button) in buttons.Index())
            button.RegisterForTab(index, ButtonClicked);
    }

    public void RegisterActions(params Action[] actions) => this.actions = [.. actions];

    public void SelectTab(int index) => buttons[index].OnClick();

    public void ButtonClicked(int index)
    {
        activeButton?.Activate(false);
        activeButton = buttons[index];
        activeButton.Activate(true);
        if (index < actions.Length)
            actions[index]();
    }
}
