using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Money on its way: a handful of coins jumps out of one thing and flies into another.</summary>
public sealed class CoinFlight : ElementComponent
{
    const int most = 10;
    const float flies = 0.55f, soonest = 0.03f, latest = 0.13f, size = 34;

    readonly List<CoinForShop> coins = [];
    Action<int>? left, landed;
    Action? done;
    BasePanel? goal;
    float passed, ends;

    CoinFlight() { }

    /// <param name="currency">The name of the coins' picture.</param>
    /// <param name="landed">For each coin that arrives, with its part of the amount.</param>
    /// <param name="left">The same for each that sets out.</param>
    /// <param name="isCounted">A coin for each unit, for things that come in small numbers.</param>
    public static void Start(string currency, Element from, Element to, int amount, Action<int>? landed = null, Action? done = null,
        Action<int>? left = null, bool isCounted = false)
    {
        if (from.Canvas is not { } canvas)
            return;
        var order = Math.Max(Pane.OrderAt(from), Pane.OrderAt(to)); // what comes up meanwhile lies over them
        var air = canvas.Put(new Pane("coins") { Dock = Dock.Fill, Order = order, PassesPointer = true });
        var flight = new CoinFlight { left = left, landed = landed, done = done, goal = to.Above<BasePanel>() };
        flight.Throw(air, Pictures.Find(currency), Middle(from), Middle(to), amount, isCounted ? amount : Math.Min(amount, most));
        air.Add(flight);
    }

    /// <summary>All carry the same, and the last one the rest.</summary>
    void Throw(Element air, Sprite? picture, Vector2 from, Vector2 to, int amount, int count)
    {
        var part = amount / most;
        for (var i = 0; i < count; i++)
        {
            var isLast = i == count - 1;
            coins.Add(new(air.Put(new Image(picture) { Size = new(size), Alpha = 0 }), air.FromScreen(from), air.FromScreen(to), i,
                isLast ? amount - part * (most - 1) : part, ends));
            ends += isLast ? flies : Chance.Range(soonest, latest);
        }
    }

    protected override void Frame()
    {
        passed += Clock.RealDelta;
        foreach (var coin in coins)
        {
            var share = Math.Clamp((passed - coin.Starts) / flies, 0, 1);
            if (passed >= coin.Starts && !coin.HasLeft)
            {
                coin.HasLeft = true;
                left?.Invoke(coin.Part);
            }
            coin.Place(share);
            if (share < 1 || coin.HasLanded)
                continue;
            coin.HasLanded = true;
            landed?.Invoke(coin.Part);
        }
        if (passed < ends && goal is null or { IsSeen: true })
            return;
        var next = done;
        done = null;
        Object.Destroy();
        next?.Invoke();
    }

    /// <summary>The page has closed meanwhile: nothing is lost on the way.</summary>
    protected override void Destroyed()
    {
        foreach (var coin in coins)
        {
            if (!coin.HasLeft)
                left?.Invoke(coin.Part);
            if (!coin.HasLanded)
                landed?.Invoke(coin.Part);
        }
        base.Destroyed();
    }

    static Vector2 Middle(Element element) => element.ToScreen(element.Area.Centre);

    sealed class CoinForShop(Image picture, Vector2 from, Vector2 to, int number, int part, float starts)
    {
        internal readonly int Part = part;
        internal readonly float Starts = starts;
        internal bool HasLeft, HasLanded;

        /// <summary>Out first, then faster and faster toward the goal.</summary>
        internal void Place(float share)
        {
            var (sin, cos) = MathF.SinCos(number * 2.4f);
            var aside = from + new Vector2(sin, cos) * (36 + number % 3 * 16);
            var (jump, way) = (Motion.Eased(Math.Min(1, share / 0.35f), Ease.Out), MathF.Pow(Math.Clamp((share - 0.2f) / 0.8f, 0, 1), 2.2f));
            picture.Position = Vector2.Lerp(Vector2.Lerp(from, aside, jump), to, way);
            picture.Alpha = share is > 0 and < 1 ? 1 : 0;
            picture.Scale = new(MathF.Abs(MathF.Cos(share * 9 + number)) * 0.7f + 0.3f, 1);
        }
    }
}
