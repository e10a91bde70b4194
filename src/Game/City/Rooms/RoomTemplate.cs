using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A room in the list. One with a password asks for it when it is pressed first.</summary>
sealed class RoomTemplate : Row
{
    internal const float Tall = 68;

    readonly InputField _inputPassword;
    readonly bool _passwordRequired;
    readonly Action<string> join;

    /// <param name="watches">Matches of the queue can be watched by everybody.</param>
    internal RoomTemplate(ServerData room, bool watches, Action<string> join)
    {
        this.join = join;
        _passwordRequired = room.isPrivate && !(watches && room.gameModeType is GameModeType.casual or GameModeType.competitive);
        Name = room.serverName;
        Height = Tall;
        Padding = (18, 0, 14, 0);
        Gap = 16;
        Back = Theme.DarkCard;
        Children =
        [
            new Image(room.isPrivate ? Icons.Lock : Icons.Friends) { Size = new(26), Tint = room.isPrivate ? Theme.Gold : Tones.Ready },
            new Label(room.serverName)
            {
                HasTags = false, Grow = 1, Height = 28, Overflow = Overflow.Shorten, Style = Theme.Body with { Size = 20, Weight = Weight.Black }
            },
            new Label(JoinRoomPanelUI.SidesOf(room)) { Style = Theme.Small },
            new Label(watches ? $"{room.currentPlayer}/{room.maxPlayer}" : $"{room.currentPlayer}/10") { Style = Theme.Number,
                IsActive = AccountUserLoginData.IsVipOrAdmin },
            new InputField
            {
                Name = $"password of {room.serverName}", HintKey = "rooms_password_asked", KeepsHint = true, IsSecret = true, Width = 220, Limit = Lengths.RoomPassword, IsActive = false,
                Submitted = _ => Join()
            }.As(out _inputPassword),
            new Button
            {
                Name = $"go to {room.serverName}", Key = watches ? "rooms_watch" : "rooms_join", Icon = watches ? Icons.Eye : Icons.Play,
                Style = Theme.Positive with { Text = Theme.Positive.Text with { Size = 18 } },
                Size = new(160, 46), Clicked = Join,
            },
        ];
    }

    /// <summary>The player types the password.</summary>
    internal bool IsAsking => _inputPassword.HasFocus;

    void Join()
    {
        var password = _inputPassword.Text;
        var asks = _passwordRequired && !_inputPassword.IsActive;
        _inputPassword.SetActive(asks); // a wrong one is typed anew
        _inputPassword.SetQuietly("");
        if (asks)
            _inputPassword.Focus();
        else
            join(password);
    }
}
