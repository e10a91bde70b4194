using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Makes an element a place where coins come from or fly to. It tells its owner of each coin, and swells while they arrive.</summary>
public sealed class MoneyButton : ElementComponent
{
    /// <summary>The icon is at its own size when no more than this part of a step is missing.</summary>
    const float nearly = 0.1f;

    public CurrencyType myType;
    public int amount;

    /// <summary>What the coins fly to, and what swells; the element itself if there is none.</summary>
    public Element? myImageTransform;
    public float maxScaleFactor = 2, deltaScale = 0.2f, scaledownspeed = 0.5f;

    /// <summary>Seconds from the last coin to <see cref="ClickDelayEvent"/>.</summary>
    public float waitTime;

    /// <summary>The last coin has arrived.</summary>
    public Action? ClickDelayEvent;
    public Action? onClickAction, onLastCoinSent;

    /// <summary>For each coin that leaves, or arrives.</summary>
    public Action<int, CurrencyType>? sendCoin, addCoin;

    /// <summary>So much is about to leave, or below 0 to arrive, coin by coin. An end of the flight before its time takes the rest back.</summary>
    internal Action<int, CurrencyType>? Awaits;

    /// <summary>Whether the player has so much. Without it there is always enough.</summary>
    public Func<int, bool>? hasInuffMoney;

    /// <summary>How large the icon is beside its own size.</summary>
    float size = 1;

    /// <summary>Any element can be one.</summary>
    public static MoneyButton Of(Element element) => element.Get<MoneyButton>() ?? element.Add(new MoneyButton());

    public Element Icon => myImageTransform.OrNull() ?? Element;

    public bool HasInuffMoney(int amount) => hasInuffMoney?.Invoke(amount) ?? true;

    /// <summary>There isn't enough.</summary>
    public void Shake() => Element.Refuse();

    /// <summary>All has arrived.</summary>
    public void ShakeObject() => Element.Thank();

    public void SendACoin(int amount) => sendCoin?.Invoke(amount, myType);
    public void SentLastCoin() => onLastCoinSent?.Invoke();
    public void OnClick() => onClickAction?.Invoke();

    public void AddCoin(int amount, bool animate)
    {
        if (animate && maxScaleFactor - size > deltaScale * nearly)
            Resize(size + deltaScale);
        addCoin?.Invoke(amount, myType);
    }

    /// <summary>The last coin has arrived.</summary>
    public void IsLastOne()
    {
        if (waitTime > 0)
            After(waitTime, Tell);
        else
            Tell();
    }

    protected override void Frame()
    {
        base.Frame();
        if (size > 1)
            Resize(size - 1 > deltaScale * nearly ? Math.Max(1, size - scaledownspeed * Clock.RealDelta) : 1);
    }

    protected override void Disabled()
    {
        CancelCalls(Tell);
        Resize(1);
        base.Disabled();
    }

    void Tell() => ClickDelayEvent?.Invoke();

    void Resize(float to)
    {
        Icon.Scale *= to / size;
        size = to;
    }
}
