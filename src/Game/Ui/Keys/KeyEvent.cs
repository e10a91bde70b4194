using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A key with all who want to hear of it.</summary>
public sealed class KeyEvent
{
    /// <summary>The moment it goes down, the moment it comes up, or each picture in between.</summary>
    public enum InputType { KeyDown, KeyUp, Holding }

    event Action? InputEvent;

    public KeyEvent(Key keyCode, InputType inputType, Action? listener = null)
    {
        (GetKeyCode, GetInputType) = (keyCode, inputType);
        InputEvent += listener;
    }

    public Key GetKeyCode { get; }
    public InputType GetInputType { get; }

    public void SubscribeOnEvent(Action listener) => InputEvent += listener;
    public void TriggerKey() => InputEvent?.Invoke();
    public bool KeyExists(Key keyCode, InputType inputType) => (GetKeyCode, GetInputType) == (keyCode, inputType);

    public bool CheckInput() => GetInputType switch
    {
        InputType.KeyDown => Input.WentDown(GetKeyCode),
        InputType.KeyUp => Input.WentUp(GetKeyCode),
        _ => Input.IsDown(GetKeyCode),
    };
}

/// <summary>Pressing the key calls the method, once its object is registered.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnInput(Key keyCode, KeyEvent.InputType inputType = KeyEvent.InputType.KeyDown) : Attribute
{
    public KeyEvent _keyEvent { get; } = new(keyCode, inputType);
}
