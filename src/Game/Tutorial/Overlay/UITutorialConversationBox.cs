using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What somebody in the arena says, in a balloon over his head. A press on it brings the next line.</summary>
public sealed class UITutorialConversationBox : Element
{
    const float secondsPerCharacter = 0.06f, pause = 0.1f, wide = 330, belowEdge = 78, margin = 12, above = 18, beside = 50;
    const float besideText = 22, underText = 15, overBar = 0.12f, intoPaper = 2;

    /// <summary>How far along its lower edge the tail hangs. Beside the speaker it is at the side.</summary>
    const float tailAt = 0.16f;

    const string call = "FollowMe";

    static readonly Surface paper = new() { Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 20, Shadow = 14, ShadowDrop = 5 };

    readonly Label message;
    readonly Element tail;
    readonly Speaking speaking;
    Transform? target;
    List<string> messages = [];
    Action? finished;
    bool isBetween, hangsLeft;
    string last = "", beforeCall = "";

    public UITutorialConversationBox()
    {
        Name = "balloon";
        Anchor = Anchor.At(0, 0);
        Pivot = new(tailAt, 0);
        IsActive = false;
        Back = paper;
        Padding = (besideText, underText);
        (CatchesPointer, Clicked) = (true, ForceNextMessage);
        Children =
        [
            new Element
            {
                Dock = Dock.At(0, 0), Pivot = new(0.5f), Position = new(wide * tailAt - besideText, 2 - underText), Size = new(20), Angle = 45,
                Back = new() { Fill = 0xF3E7CC, Corner = 3 }
            }.As(out tail),
            new Label { Width = wide - 2 * besideText, Style = Theme.OnPaper with { Size = 21, Weight = Weight.Black } }.As(out message),
        ];
        speaking = Add(new Speaking());
    }

    /// <summary>It hangs over ground on which heroes walk: only the left button is for what is said.</summary>
    public static bool IsAt(Vector2 pointer) => Pointers.Top(pointer)?.Above<UITutorialConversationBox>() is not null;

    /// <summary>One line that stays until the lesson takes it away.</summary>
    /// <param name="typesIt">Letter by letter.</param>
    public void SetConversationBox(Transform target, string text, bool typesIt = false)
    {
        speaking.StopRoutines();
        (messages, finished) = ([], null);
        Show(target);
        Say(text);
        if (typesIt)
            speaking.Run(showCharacterByCharacter(text));
    }

    IEnumerator<Wait> showCharacterByCharacter(string text)
    {
        const float each = 0.05f;
        for (var shown = 1; shown <= text.Length; shown++)
        {
            message.Text = text[..shown];
            yield return Wait.Seconds(each);
        }
    }

    /// <summary>One line after the other, each as long as it takes to read; then the lesson goes on.</summary>
    /// <param name="lines">Their keys, for the player may choose another language meanwhile.</param>
    public void SetConversationBox(Transform target, [TextKey] List<string> lines, Action? finished)
    {
        speaking.StopRoutines();
        (messages, this.finished) = (lines, finished);
        Show(target);
        speaking.Run(Talk());
    }

    public void ForceNextMessage()
    {
        if (!IsActive || finished is null && messages.Count == 0)
            return;
        speaking.StopRoutines();
        if (!isBetween && messages.Count > 0)
            messages.RemoveAt(0);
        speaking.Run(Talk());
    }

    /// <summary>Takes the balloon away. Those who were about to finish hear nothing of it.</summary>
    public void DisableConversationBox()
    {
        speaking.StopRoutines();
        SetActive(false);
    }

    /// <summary>Calls a player who has fallen behind. Until he has come, that is what <see cref="Repeat"/> says.</summary>
    public void Call(Transform speaker)
    {
        beforeCall = last;
        SetConversationBox(speaker, [call], null);
    }

    /// <summary>There is no more to call for, and he may hear again what he is to do.</summary>
    public void HasCome() => last = last == call ? beforeCall : last;

    /// <summary>Puts by what <see cref="Repeat"/> says.</summary>
    public void Keep(Transform speaker, string key) => (target, last) = (speaker, key);

    public void Forget() => last = "";

    /// <summary>Says the last line again, if the speaker is there to be seen.</summary>
    public void Repeat()
    {
        if (target == null || !target.Object.IsActiveInScene || last == "" || IsActive || Camera.Main is not { } camera || Parent is not { } room
            || !room.Area.Holds(room.FromScreen(camera.ToScreen(target.Position))))
            return;
        SetConversationBox(target, [last], null);
    }

    IEnumerator<Wait> Talk()
    {
        while (messages.Count > 0)
        {
            isBetween = false;
            Say(messages[0]);
            yield return Wait.Seconds(secondsPerCharacter * message.Text.Length);
            isBetween = true;
            messages.RemoveAt(0);
            yield return Wait.Seconds(pause);
        }
        var then = finished;
        finished = null;
        SetActive(false);
        then?.Invoke();
    }

    void Show(Transform speaker)
    {
        target = speaker;
        SetActive(true);
        speaking.Follow();
    }

    /// <summary>Shows a line. The balloon hangs where it covers nobody, else toward the middle of the picture, where there is room for it.</summary>
    void Say(string key)
    {
        message.Key = last = key;
        if (Parent is { } room && SpeakerIn(room) is { } at)
        {
            var (left, right) = Covered(room, at);
            hangsLeft = left == right ? at.X > room.Width * 0.55f : left < right;
        }
        this.PopIn();
        SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
    }

    /// <summary>Somebody walks under the balloon: it makes way for him if it covers nobody on the other side.</summary>
    void MakeWay()
    {
        if (Parent is { } room && SpeakerIn(room) is { } at && Covered(room, at) is var (left, right) && (hangsLeft ? (left, right) : (right, left)) is ( > 0, 0))
            hangsLeft = !hangsLeft;
    }

    /// <summary>How many the balloon would cover to the left of the speaker, and to his right.</summary>
    static (int Left, int Right) Covered(Element room, Vector2 speaker)
    {
        const float high = 110, chest = 1.2f;
        if (Camera.Main is not { } camera)
            return default;
        var (left, right) = (new Area(speaker.X - wide * (1 - tailAt), speaker.Y + above, wide, high), new Area(speaker.X - wide * tailAt, speaker.Y + above, wide, high));
        var seen = ObjectActor.All.OfType<HeroInfo>().Where(fighter => fighter is { dead: false, IsDestroyed: false, Object.IsActiveInScene: true })
            .Select(fighter => room.FromScreen(camera.ToScreen(fighter.meshTransform.Position + new Vector3(0, chest, 0))) - room.Area.Min).ToArray();
        return (seen.Count(left.Holds), seen.Count(right.Holds));
    }

    float Tail => hangsLeft ? 1 - tailAt : tailAt;

    Vector2? SpeakerIn(Element room) =>
        target == null || Camera.Main is not { } camera ? null : room.FromScreen(camera.ToScreen(target.Position)) - room.Area.Min;

    /// <summary>The balloon hangs over the speaker; where there is no room above him, beside him, so that he is seen. It never leaves the picture.</summary>
    void Place()
    {
        if (Parent is not { } room || SpeakerIn(room) is not { } at)
            return;
        if (UITutorialFilmEffect.instance is { IsOn: true } && !new Area(0, 0, room.Width, room.Height).Holds(at))
        {
            // The film shows what he speaks of, and not him.
            Position = new(room.Width / 2 + wide * (tailAt - 0.5f), room.Height * overBar);
            tail.SetActive(false);
            return;
        }
        var (left, highest) = (at.X - wide * Tail, Math.Max(margin, room.Height - belowEdge - Height));
        var hasRoom = at.Y + above <= highest;
        if (!hasRoom)
            left = at.X - beside - wide >= margin ? at.X - beside - wide : at.X + beside;
        left = Math.Clamp(left, margin, Math.Max(margin, room.Width - wide - margin));
        Position = new(left + wide * tailAt, Math.Clamp(at.Y + above, margin, highest));
        tail.SetActive(true);
        tail.Position = new Vector2(hasRoom ? Math.Clamp(at.X - left, besideText, wide - besideText) : at.X < left ? intoPaper : wide - intoPaper,
            hasRoom ? intoPaper : Math.Clamp(at.Y - Position.Y, 2 * margin, Math.Max(2 * margin, Height - 2 * margin))) - new Vector2(besideText, underText);
    }

    sealed class Speaking : ElementComponent
    {
        const float looksEvery = 0.25f;

        double looks;

        public void Follow() => ((UITutorialConversationBox)Element).Place();

        protected override void Frame()
        {
            if (Clock.Real >= looks)
            {
                looks = Clock.Real + looksEvery;
                ((UITutorialConversationBox)Element).MakeWay();
            }
            Follow();
        }
    }
}
