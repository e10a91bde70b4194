using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In the lower bar of a film, for those who know it.</summary>
public sealed class TutorialSkip : Button
{
    public event Action? OnSkip;

    public TutorialSkip()
    {
        Name = "skip lesson";
        Key = "skip_lesson";
        Dock = Dock.BottomRight;
        Position = new(-20, 8);
        Style = Theme.Quiet;
        IsActive = false;
        Clicked = OnSkilClick;
    }

    /// <param name="count">Any number shows the same.</param>
    public void ShowSkip(int count) => SetActive(true);
    public void HideSkip() => SetActive(false);

    void OnSkilClick() => OnSkip?.Invoke();
}
