namespace Ruckus.Engine;

/// <summary>A control with several options, one of which is chosen.</summary>
public abstract class Choice : Control
{
    private protected IReadOnlyList<string> options = [];
    private protected int selected;

    private protected Choice(int selected) => this.selected = selected;

    /// <summary>The options are keys of texts, and follow the language.</summary>
    public bool HasKeys { get; init; }

    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = value;
            ShowOptions();
            SetQuietly(selected);
        }
    }

    /// <summary>Index of the chosen option; -1 for none. Setting it tells <see cref="Changed"/> when it changes.</summary>
    public int Selected
    {
        get => selected;
        set
        {
            if (selected == value)
                return;
            SetQuietly(value);
            Tell(Changed, selected);
        }
    }

    public Action<int>? Changed { get; set; }

    /// <summary>How players read an option now.</summary>
    private protected string Word(string option) => HasKeys ? Texts.Find(option) : option;

    public void SetQuietly(int index)
    {
        selected = index;
        ShowSelected();
    }

    private protected virtual void ShowOptions() { }
    private protected abstract void ShowSelected();
}
