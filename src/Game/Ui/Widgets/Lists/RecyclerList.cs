using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A long list that keeps a row for everything, but draws only those that can be seen and a few around them.</summary>
public sealed class RecyclerList : Scroll
{
    const float contentGirdDefaultSize = 442;
    const int paddingElements = 2;

    readonly List<Element> listElements = [];
    readonly Element _grid;
    float deltaSize = 60, heightOfContentList, lastNormalized = 1;
    int firstElement, lastElement, startIndex;

    public RecyclerList()
    {
        Content = new Element { Height = contentGirdDefaultSize, Padding = (2, 0, 20, 0) }.As(out _grid);
        Changed = OnScroll;
        Add(new WhenResized { Resized = Refit });
    }

    // ---- set with the list
    /// <summary>Rows that can be seen at once, in a window of the usual height.</summary>
    public int shownElements = 5;

    public bool inicalized { get; private set; }

    /// <summary>From one row to the next.</summary>
    public void SetupEelementSize(float size) => deltaSize = size;

    /// <summary>One row for each of these, in place of those that were there. Whoever has scrolled stays where he is.</summary>
    public void Fill<T>(IEnumerable<T> data, Func<T, Element> template)
    {
        var at = _grid.Position.Y;
        ClearList();
        foreach (var one in data)
            AddElement(() => template(one));
        at = Math.Clamp(at, 0, Math.Max(0, heightOfContentList - Height));
        (startIndex, _grid.Position) = ((int)(at / deltaSize), new(0, at));
        DisableElements();
    }

    /// <param name="template">Makes the row.</param>
    public T AddElement<T>(Func<T> template) where T : Element
    {
        var row = _grid.Put(template());
        (row.Dock, row.Pivot) = (Dock.TopStrip, new(0.5f, 0.5f));
        row.Position = new(0, -deltaSize * (listElements.Count + 0.5f));
        listElements.Add(row);
        heightOfContentList += deltaSize;
        if (heightOfContentList > _grid.Height)
            _grid.Height += deltaSize;
        return row;
    }

    /// <summary>All rows are there: shows the first ones.</summary>
    public void DisableElements()
    {
        firstElement = startIndex;
        lastElement = firstElement + shownElements + 2 * paddingElements;
        for (var i = 0; i < listElements.Count; i++)
            listElements[i].SetActive(i >= firstElement && i <= lastElement);
        inicalized = true;
    }

    /// <summary>Rows come into play at one end, and others leave it at the other.</summary>
    public void OnScroll(Vector2 place)
    {
        var isDown = place.Y < lastNormalized;
        lastNormalized = place.Y;
        if (!inicalized || listElements.Count == 0)
            return;
        var (at, last) = (_grid.Position.Y, listElements.Count - 1);
        if (isDown)
            while (lastElement < last && listElements[firstElement].Position.Y > -at)
            {
                listElements[++lastElement].SetActive(true);
                listElements[firstElement++].SetActive(false);
            }
        else
            while (firstElement > 0 && listElements[firstElement].Position.Y < -(at - deltaSize * paddingElements))
            {
                listElements.ElementAtOrDefault(lastElement--)?.SetActive(false);
                listElements[--firstElement].SetActive(true);
            }
    }

    /// <summary>Of a list that is filled anew nothing is left, neither its rows nor where it stood.</summary>
    public void ClearList()
    {
        inicalized = false;
        _grid.Clear();
        listElements.Clear();
        (_grid.Height, _grid.Position, heightOfContentList, startIndex, lastNormalized) = (contentGirdDefaultSize, default, 0, 0, 1);
    }

    /// <summary>Scrolls until this row is at the top.</summary>
    public void positionContentAt(int index)
    {
        startIndex = Math.Clamp(index, 0, Math.Max(0, listElements.Count - 1));
        _grid.Position = _grid.Position with { Y = listElements.Count > 0 ? -(deltaSize / 2 + listElements[startIndex].Position.Y) : 0 };
    }

    /// <summary>A higher window shows more rows.</summary>
    void Refit()
    {
        shownElements = Math.Max(shownElements, (int)MathF.Ceiling(Height / deltaSize));
        if (!inicalized)
            return;
        startIndex = firstElement;
        DisableElements();
    }
}
