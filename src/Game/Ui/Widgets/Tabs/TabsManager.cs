using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A panel, and the button that shows it.</summary>
public sealed record TabController(Button ButtonTab, Element Panel);

/// <summary>Shows one of several panels. The button of the one that is shown can't be pressed.</summary>
public sealed class TabsManager : ElementComponent
{
    // ---- set with the panels
    public List<TabController> tabs = [];
    public Element? _defaultTab;

    protected override void Created()
    {
        base.Created();
        foreach (var tab in tabs)
            tab.ButtonTab.Clicked += () => ChangeTab(tab.ButtonTab);
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (_defaultTab != null)
            SetDefaultTab(_defaultTab);
    }

    public void SetDefaultTab(Element panel) => Show(tab => tab.Panel == panel);
    public void ChangeTab(Button button) => Show(tab => tab.ButtonTab == button);

    void Show(Func<TabController, bool> isChosen)
    {
        foreach (var tab in tabs)
        {
            var isShown = isChosen(tab);
            tab.Panel.SetActive(isShown);
            tab.ButtonTab.IsUsable = !isShown;
        }
    }
}
