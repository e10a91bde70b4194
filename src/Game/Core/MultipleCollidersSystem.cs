using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Makes one place of the colliders on the direct children: a visitor enters once, with the first that it touches,
/// and leaves once it is out of all of them.
/// </summary>
public sealed class MultipleCollidersSystem : Component
{
    /// <summary>How many of the colliders each visitor is in.</summary>
    readonly Dictionary<Collider, int> inside = [];
    Action<Collider>? entered, left;

    public void SetEvents(Action<Collider> enter, Action<Collider> exit)
    {
        if (entered is null)
            foreach (var child in Transform.Children)
            {
                if (child.Get<Collider>() is null)
                    Log.Error("Error: Element without collider!");
                else
                    child.Object.Add(new Part { Whole = this });
            }
        entered += enter;
        left += exit;
    }

    /// <summary>Forgets a visitor without a word: who dies inside doesn't report that it leaves.</summary>
    public void ForceRemove(Collider visitor) => inside.Remove(visitor);

    void Enter(Collider visitor)
    {
        var count = inside.GetValueOrDefault(visitor);
        inside[visitor] = count + 1;
        if (count == 0)
            entered?.Invoke(visitor);
    }

    void Leave(Collider visitor)
    {
        if (!inside.TryGetValue(visitor, out var count))
            return;
        if (count > 1)
        {
            inside[visitor] = count - 1;
            return;
        }
        inside.Remove(visitor);
        left?.Invoke(visitor);
    }

    sealed class Part : Component
    {
        public required MultipleCollidersSystem Whole { get; init; }

        protected override void TouchEntered(Collider other) => Whole.Enter(other);
        protected override void TouchLeft(Collider other) => Whole.Leave(other);
    }
}
