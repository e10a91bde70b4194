using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The keys that belong to panels. Those that command the hero and the camera are read by the match itself.
/// <code>[OnInput(Key.Tab)] void ShowTable() => ...       InputKeyManager.Register(this);</code>
/// </summary>
public sealed class InputKeyManager : Component
{
    readonly List<KeyEvent> keys = [];

    public static InputKeyManager? instance => World.Only<InputKeyManager>();

    /// <summary>Listeners to the same key are told in the order in which they came.</summary>
    public void KeyPressed(Key keyCode, Action listener, KeyEvent.InputType inputType = KeyEvent.InputType.KeyDown)
    {
        if (keys.Find(key => key.KeyExists(keyCode, inputType)) is { } known)
            known.SubscribeOnEvent(listener);
        else
            keys.Add(new(keyCode, inputType, listener));
    }

    /// <summary>Binds the marked methods of an object's own type.</summary>
    public static void Register(object listener)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var method in listener.GetType().GetMethods(own))
            if (method.GetCustomAttribute<OnInput>() is { } marked)
                instance!.KeyPressed(marked._keyEvent.GetKeyCode, method.CreateDelegate<Action>(listener), marked._keyEvent.GetInputType);
    }

    protected override void Frame()
    {
        // A listener may bring further keys.
        foreach (var key in keys.ToArray())
            if (key.CheckInput())
                key.TriggerKey();
    }
}
