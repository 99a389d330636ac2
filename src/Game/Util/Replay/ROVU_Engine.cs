namespace Wendrix;

public enum PlaybackModes { Play, Pause, Stop, FastForward, Rewind, SlowForward, SlowBack, FrameForward, FrameBack }

/// <summary>
/// Records how whole trees of nodes move, take by take, and plays a take back on copies of them. Each tree has a
/// <see cref="ROVU_Master"/>. Times are in game time.
/// </summary>
public sealed class ROVU_Engine : Component {
    /// <summary>
    /// A take's length, frame rate and markers. The nodes' movements are stored elsewhere, in
    /// <see cref="ROVU_Slave.savedRec"/>.
    /// </summary>
    public sealed class ReplayMeta(int count = 0, int rate = 0) {
        /// <summary>A marker in a take. Only the code that sets it reads it.</summary>
        public sealed record Events(int onFrame, string type);

        public readonly List<Events> events = [];
        public int frameRate = rate, frameCount = count;

        public void InsertEvent(int frame, string type) => events.Add(new(frame, type));
    }

    public delegate void OnRecordFrame();
    public delegate void OnPlayFrame();
    public delegate void OnReplayingEvent(bool isReplaying);

    public static ROVU_Engine instance {
        get => Door<ROVU_Engine>.Value;
        private set => Door<ROVU_Engine>.Value = value;
    }

    /// <summary>The finished takes.</summary>
    public readonly List<ReplayMeta> replays = [];
    public readonly List<ROVU_Master> masters = [];
    public ReplayMeta curRecording = new();
    public int replayIndex, frame;
    public PlaybackModes controller;
    public bool recording;
    /// <summary>The length of a playback step, compared with the recording: 2 is half speed.</summary>
    public required float timeScale;
    public required int framesPerSecond;
    /// <summary>The seconds between two frames of a recording, and between two steps of the playback.</summary>
    public float frameLength, timeStep;
    Routine? playback;
    /// <summary>Seconds since the last recorded frame.</summary>
    double secondsSinceFrame;

    public event OnRecordFrame? RecordFrame;
    public event OnPlayFrame? PlayFrame;
    public event OnReplayingEvent? ReplayingEvent;

    bool _replaying;
    public bool replaying {
        get => _replaying;
        set {
            _replaying = value;
            ReplayingEvent?.Invoke(value);
        }
    }

    protected override void Created() {
        Initialize();
        if (instance is null) instance = this;
        else Destroy();
    }

    public void Initialize() {
        SetFrameLength();
        SetTimestep();
    }

    public void SetFrameLength() => frameLength = 1f / framesPerSecond;
    public void SetTimestep() => timeStep = timeScale * (1f / framesPerSecond);

    public void Register(ROVU_Master obj) => masters.Add(obj);
    public void Unregister(ROVU_Master obj) => masters.Remove(obj);

    // ---- recording

    public void StartRecording() {
        if (recording) return;
        recording = true;
        curRecording = new(0, framesPerSecond);
        secondsSinceFrame = 0;
        Record();
    }

    void Record() {
        curRecording.frameCount++;
        RecordFrame?.Invoke();
    }

    /// <summary>Runs last, when everything else has moved.</summary>
    protected override int Order => int.MaxValue;

    /// <summary>
    /// Records in fixed steps, because everything moves in them: frames would show some steps twice and miss others.
    /// </summary>
    protected override void FixedStep() {
        if (!recording) return;
        secondsSinceFrame += World.StepSeconds;
        while (secondsSinceFrame > frameLength - 1e-6) {
            Record();
            secondsSinceFrame -= frameLength;
        }
    }

    /// <summary>Stores the take, so that it can be replayed.</summary>
    public void StopRecording() {
        if (!recording) return;
        recording = false;
        replays.Add(curRecording);
        foreach (var master in masters) master.SaveRecording();
    }

    // ---- playback

    /// <summary>Shows a take, paused at its first frame. A running recording is stored first.</summary>
    public void StartReplay(int index) {
        if ((uint)index >= replays.Count + (recording ? 1 : 0))
            throw new ArgumentOutOfRangeException(nameof(index), index, "There is no such take.");
        StopRecording();
        if (replaying) StopReplay();
        playback?.Stop();
        replayIndex = index;
        SetTimestep();
        replaying = true;
        playback = StartRoutine(Replay());
    }

    /// <summary>
    /// Changes the mode at once if the new one comes later in <see cref="PlaybackOrder"/> than the current one.
    /// Otherwise the replay only pauses, and the mode must be set again.
    /// </summary>
    public void ChangePlaybackMode(PlaybackModes mode) => controller = mode;
    public void StopReplay() => replaying = false;

    /// <summary>
    /// The modes in which the replay moves, in the order in which they are checked; which way each goes, and if it
    /// continues after a frame.
    /// </summary>
    static readonly (PlaybackModes Mode, int Direction, bool KeepsGoing)[] PlaybackOrder = [
        (PlaybackModes.Play, 1, true),
        (PlaybackModes.SlowForward, 1, true),
        (PlaybackModes.FastForward, 1, true),
        (PlaybackModes.FrameForward, 1, false),
        (PlaybackModes.Rewind, -1, true),
        (PlaybackModes.SlowBack, -1, true),
        (PlaybackModes.FrameBack, -1, false),
    ];

    /// <summary>
    /// Seconds from the game's previous frame to the moment when the playback step was due. Steps rarely
    /// fall exactly on a frame.
    /// </summary>
    internal float SecondsBeforeStep { get; private set; }
    internal bool IsForward => Array.Exists(PlaybackOrder, step => step.Mode == controller && step.Direction > 0);

    static Clock Clock => World.Current.Clock;

    IEnumerator<Wait> Replay() {
        yield return Wait.Frame;
        controller = PlaybackModes.Pause;
        frame = 0;
        int Frames() => replays[replayIndex].frameCount;
        bool HasNext(int direction) => direction > 0 ? frame < Frames() : frame > 0;
        while (replaying) {
            while (replaying && controller == PlaybackModes.Pause) yield return Wait.Frame;
            foreach (var (mode, direction, keepsGoing) in PlaybackOrder) {
                double due = Clock.GameTime;
                while (replaying && controller == mode && HasNext(direction)) {
                    SecondsBeforeStep = Clock.Delta - (float)(Clock.GameTime - due);
                    PlayFrame?.Invoke();
                    frame += direction;
                    if (!keepsGoing) controller = PlaybackModes.Pause;
                    due += timeStep;
                    // A step that was due between two of the game's frames runs with the second one. Later
                    // steps still come in time.
                    if (due > Clock.GameTime + 1e-6) yield return Wait.Seconds((float)(due - Clock.GameTime));
                    if (!keepsGoing) break;
                }
            }
            if (!replaying) break;
            frame = Math.Clamp(frame, 0, Frames() - 1);
            controller = PlaybackModes.Pause;
            yield return Wait.Frame;
        }
        controller = PlaybackModes.Stop;
    }
}
