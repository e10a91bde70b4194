using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A coin that rises and then flies to where it is spent.</summary>
public sealed class TestCoinToShop : Component
{
    const float highest = 5, flying = 20;

    /// <summary>A place on the screen, from (0, 0) to (1, 1).</summary>
    public Vector2 target;
    public float speed = 0.4f;

    protected override void Started() => Run(Rise());

    IEnumerator<Wait> Rise()
    {
        do
        {
            yield return Wait.EndOfStep;
            Transform.Position += Transform.Up * speed;
        }
        while (Transform.Position.Y < highest);
        while (true)
        {
            yield return Wait.EndOfStep;
            if (Camera.Main is not { } camera)
                continue;
            var place = camera.FromScreen(target * Canvas.Window, 10);
            var goal = new Vector3(place.X + 5, 10, place.Z);
            Log.Info($"Position of coins: {goal}");
            var way = goal - Transform.Position;
            Transform.Position += way.Length() <= Clock.Delta * flying ? way : Vector3.Normalize(way) * Clock.Delta * flying;
        }
    }
}

/// <summary>Marks where a place of the screen lies in the world.</summary>
public sealed class testFlyingCoinToUI : Component
{
    public Transform? helper;
    public Element? UIlocation;

    public void FlyToUI()
    {
        if (helper is not null && UIlocation != null && Camera.Main is { } camera)
            helper.Position = camera.FromScreen(UIlocation.ScreenPosition, 10);
    }
}

/// <summary>Buttons around a building, spread evenly.</summary>
public sealed class TestBuildingButton : Component
{
    public int _numberOfButtons = 3;
    public float angleBetweenButtons = 45;
    public Func<Element>? testButton;
    public Element? holder;

    public static IEnumerable<float> Angles(int count, float apart)
    {
        var first = -apart * ((count - 1) / 2) - (count % 2 == 0 ? apart / 2 : 0);
        return Enumerable.Range(0, count).Select(button => first + button * apart);
    }

    protected override void Started()
    {
        if (testButton is not null && holder is not null)
            foreach (var angle in Angles(_numberOfButtons, angleBetweenButtons))
                holder.Put(testButton()).Angle = angle;
    }
}

/// <summary>Somebody says something at the press of space.</summary>
public sealed class testShowMessage : Component
{
    public ObjectActor? actor;

    protected override void Frame()
    {
        if (Input.WentDown(Key.Space))
            actor.OrNull()?.showMessage("", "test shwo message");
    }
}
