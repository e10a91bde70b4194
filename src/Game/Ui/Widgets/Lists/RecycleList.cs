using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A row that shows whatever it is told.</summary>
public abstract class RecycleListElement : Element
{
    protected Action? OnClickCallback { get; private set; }

    public abstract void SetUp(string data);
    public abstract void SetSelected(bool selected);
    public void SetOnClickCallback(Action callback) => OnClickCallback = callback;
}

/// <summary>
/// A long list made of a few rows: whatever leaves at one end comes back at the other with other data.
/// A short one has more rows than data: it is asked for those too, and leaves them empty.
/// </summary>
public abstract class RecycleList : BasePanel
{
    readonly List<RecycleListElement> reusableElements = [];
    readonly Func<RecycleListElement> elementTemplate;
    readonly Element contentRect;
    readonly float row;
    int firstElement, lastElement, dataPosFirst, dataPosLast, dataElementCount;

    // ---- set with the list
    /// <summary>Moves all rows down.</summary>
    protected float elementSpacing;

    /// <param name="elementTemplate">Makes a row.</param>
    /// <param name="row">How high one is.</param>
    protected RecycleList(string name, Func<RecycleListElement> elementTemplate, float row) : base(name)
    {
        (this.elementTemplate, this.row) = (elementTemplate, row);
        Put(scrollRectTransform = new Scroll { Dock = Dock.Fill, Content = new Element().As(out contentRect), Changed = Follow });
        scrollRectTransform.Add(new WhenResized { Resized = Refit });
    }

    /// <summary>What can be seen of the list.</summary>
    protected Scroll scrollRectTransform { get; }

    /// <summary>Fetches the data, and hands its length to <see cref="InicalizeELements"/>.</summary>
    public abstract void InicializeData();

    protected abstract string GetElementData(int index);

    protected void InicalizeELements(int count, int start = 0)
    {
        contentRect.Clear();
        reusableElements.Clear();
        dataElementCount = count;
        (contentRect.Height, contentRect.Position) = (row * count, new(0, start * row));
        var pool = (int)MathF.Round(scrollRectTransform.Height / row) + 2;
        for (var k = 0; k < pool; k++)
        {
            var view = elementTemplate();
            view.Dock = Dock.TopStrip;
            view.Pivot = new(0.5f, 0.5f);
            view.Height = row;
            view.Position = new(0, -(start + k + 0.5f) * row - elementSpacing);
            reusableElements.Add(contentRect.Put(view));
            view.SetUp(GetElementData(start + k));
        }
        firstElement = 0;
        lastElement = pool - 1;
        dataPosFirst = start;
        dataPosLast = start + pool - 1;
    }

    /// <summary>Another window shows more rows, or fewer.</summary>
    void Refit()
    {
        if (reusableElements.Count > 0)
            InicalizeELements(dataElementCount, Math.Max(0, (int)(contentRect.Position.Y / row)));
    }

    /// <summary>The list has moved. One row at most changes its place.</summary>
    public void OnScroll(Vector2 change) => Recycle();

    /// <summary>A fast pull passes several rows at once.</summary>
    void Follow(Vector2 change)
    {
        while (Recycle()) { }
    }

    /// <summary>Brings a row from the far end to where one is missing. Beyond both ends of the data nothing is missing.</summary>
    bool Recycle()
    {
        if (reusableElements.Count == 0)
            return false;
        var (first, last, pool) = (reusableElements[firstElement], reusableElements[lastElement], reusableElements.Count);
        var (top, bottom) = (-contentRect.Position.Y, -contentRect.Position.Y - scrollRectTransform.Height);
        if (last.Position.Y - row / 2 > bottom && dataPosLast < dataElementCount - 1)
        {
            first.Position = last.Position - new Vector2(0, row);
            (lastElement, firstElement) = (firstElement, (firstElement + 1) % pool);
            Turn(1);
            first.SetUp(GetElementData(dataPosLast));
            return true;
        }
        if (first.Position.Y + row / 2 < top && dataPosFirst > 0)
        {
            last.Position = first.Position + new Vector2(0, row);
            (firstElement, lastElement) = (lastElement, (lastElement + pool - 1) % pool);
            Turn(-1);
            last.SetUp(GetElementData(dataPosFirst));
            return true;
        }
        return false;
    }

    void Turn(int by) => (dataPosFirst, dataPosLast) = (dataPosFirst + by, dataPosLast + by);

    /// <summary>The data has changed.</summary>
    protected void Refresh()
    {
        var pool = reusableElements.Count;
        for (var i = 0; i < pool; i++)
            reusableElements[(i + firstElement) % pool].SetUp(GetElementData(i + dataPosFirst));
    }
}
