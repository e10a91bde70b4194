namespace Ruckus.Engine;

/// <summary>The desktop's own notices, which are seen when the game isn't. Whoever owns the window sets <see cref="Application.Notices"/>.</summary>
public interface INotices
{
    /// <summary>Shows plain text: nothing in it is read as markup.</summary>
    void Show(string title, string text);

    /// <summary>Takes away those that are still to be seen.</summary>
    void Dismiss();
}
