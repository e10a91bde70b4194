using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An option: what it stands for, and how players read it, by the key of a text if the list has keys.</summary>
public sealed class ListElement(string key, string name)
{
    public string Key => key;
    public string Name => name;
}

/// <summary>A drop-down whose options stand for something. It begins with one of them chosen.</summary>
public sealed class DropDownList : DropDown
{
    IReadOnlyList<ListElement> _options = [];

    /// <summary>The player has picked an option.</summary>
    public event Action<ListElement>? ChangeHappened;

    public new ListElement? Selected
    {
        get => _options.ElementAtOrDefault(base.Selected);
        set => SetQuietly(_options.Select(option => option.Key).ToList().IndexOf(value?.Key!));
    }

    /// <param name="selected">The first one if nothing else is asked for.</param>
    public void SetupOptions(IReadOnlyList<ListElement> options, ListElement? selected = null)
    {
        (_options, Options) = (options, [.. options.Select(option => option.Name)]);
        OptionsSelected(selected ?? options.FirstOrDefault(), inInit: true);
    }

    public void ShowElements() => IsOpen = true;
    public void ClearList() => IsOpen = false;

    /// <param name="inInit">Nobody is told.</param>
    public void OptionsSelected(ListElement? option, bool inInit = false)
    {
        ClearList();
        Selected = option;
        if (!inInit && option is not null)
            ChangeHappened?.Invoke(option);
    }

    protected override void Pick(int index) => OptionsSelected(_options[index]);
}
