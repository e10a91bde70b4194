using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A coin that falls toward the pot it lies in, and is gone when it is there.</summary>
public sealed class GoldAnimation : ElementComponent
{
    /// <summary>Units a second, and so near is there.</summary>
    const float _speed = 200, _heightLimit = 10;

    public bool IsGoldAvailable => !Element.IsActive;

    public void Drop(float from)
    {
        Element.Position = new(0, from);
        Element.SetActive(true);
    }

    protected override void Frame()
    {
        if (Element.Position.Y >= _heightLimit)
            Element.Position -= new Vector2(0, _speed * Clock.Delta);
        else
            Element.SetActive(false);
    }
}
