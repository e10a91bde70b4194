using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A status mark on a health bar.</summary>
public interface IMark
{
    event Action<IMark>? OnCompleted;
    void Show();
    void Hide();
    void SetParent(Element? parent);
    void SetLocalPosition(Vector2 place);
}

/// <summary>Marks side by side, centred. One that is done takes itself away.</summary>
public class MarkHolder : Element
{
    protected const float markPadding = 5;

    protected readonly List<IMark> activeMarkList = [];

    public float markWidth { get; init; } = 60;

    public void AddMark(IMark mark)
    {
        if (activeMarkList.Contains(mark))
            return;
        activeMarkList.Add(mark);
        mark.SetParent(this);
        mark.OnCompleted += RemoveMark;
        RePosition();
        mark.Show();
    }

    public void RemoveMark(IMark mark)
    {
        if (!activeMarkList.Remove(mark))
            return;
        mark.OnCompleted -= RemoveMark;
        mark.Hide();
        mark.SetParent(null);
        RePosition();
    }

    public void RemoveAllMarks()
    {
        foreach (var mark in activeMarkList.ToArray())
            RemoveMark(mark);
    }

    protected virtual void RePosition()
    {
        var left = -activeMarkList.Sum(Room) / 2;
        foreach (var mark in activeMarkList)
        {
            mark.SetLocalPosition(new(left + Room(mark) / 2, 0));
            left += Room(mark);
        }

        float Room(IMark mark) => Math.Max(markWidth, (mark as Element)?.Size.X ?? 0) + markPadding; // steps are wider than pictures
    }
}

/// <summary>Marks below each other.</summary>
public sealed class MarkHolderVertical : MarkHolder
{
    public float markHeight { get; init; } = 25;

    protected override void RePosition()
    {
        for (var index = 0; index < activeMarkList.Count; index++)
            activeMarkList[index].SetLocalPosition(new(0, -(markHeight + markPadding) * index));
    }
}

public abstract class Mark : Element, IMark
{
    protected Mark() => (Size, PassesPointer) = (new(22, 22), true);

    public event Action<IMark>? OnCompleted;

    public void Show() => SetActive(true);
    public void Hide() => SetActive(false);
    public void SetLocalPosition(Vector2 place) => Position = place;

    public void SetParent(Element? parent)
    {
        if (parent is null)
            Destroy();
        else
            MoveTo(parent);
    }

    protected void Complete() => OnCompleted?.Invoke(this);
}

/// <summary>A picture.</summary>
public sealed class BasicMark : Mark
{
    public BasicMark(Sprite picture) => Children = [new Image(picture) { Dock = Dock.Fill, PassesPointer = true }];
}

/// <summary>A clock that runs out, also while its unit hides.</summary>
public sealed class TimeProgressMark : Mark
{
    static readonly Surface ground = new() { Corner = 11 };

    double begun;
    float length;

    /// <param name="stays">Also when it is full.</param>
    public void SetTime(float seconds, bool stays = false)
    {
        (begun, length) = (Clock.Now, seconds);
        if (!stays)
            Transform.After(seconds, Complete);
    }

    protected override void Paint(Brush brush)
    {
        var passed = Math.Clamp((float)(Clock.Now - begun) / length, 0, 1);
        brush.Surface(new(-11, -11, 22, 22), ground, Theme.Ground);
        brush.Arc(Vector2.Zero, 9, 5, 360 * passed, 360, Theme.Violet.Lighter(0.3f));
    }
}
