namespace Ruckus.Engine;

/// <summary>A control with several options, one of which is chosen.</summary>
public abstract class Choice : Control
{
    private protected IReadOnlyList<string> options = [];
    private protected int selected;

    private protected Choice(int selected) => this.selected = selected;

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

    public void SetQuietly(int index)
    {
        selected = index;
        ShowSelected();
    }

    private protected virtual void ShowOptions() { }
    private protected abstract void ShowSelected();
}
