using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>The quarterback's calls at the line, mono: a high, strained voice, and its echo from the stands.</summary>
static class Quarterback {
    // A shout jumps up in pitch on its stressed syllable and falls late.
    const string Blue = "/205 b l /225 u:210";
    const string White = "/205 w /225 a:150 ee:80 t";
    const string Red = "/205 r /228 e:210 d";
    const string Green = "/205 g r /225 ee:170 n:70";
    const string Black = "/205 b l /228 ae:200 k";
    const string Eighty = "/245 ey:130 ee:70 /225 d ee:210 /190";
    const string Twelve = "/225 t w /245 e:210 l v /190";
    const string Forty = "/225 f /245 o:170 r /220 d ee:210 /190";
    const string Nineteen = "/215 n:70 a:110 ee:50 n:60 /225 t /245 ee:190 n:80 /190";
    const string Thirty = "/225 th /245 er:180 /220 d ee:210 /190";
    const string Set = ".:330 /225 s e:190 /200 t";
    const string Ready = ".:330 /210 r /235 e:170 /215 d ee:230 /185";

    public static readonly string[] Cadence = [
        Twice($"{Blue} {Eighty}") + Set,
        Twice($"{White} {Twelve}") + Set,
        Twice($"{Red} {Forty}") + Ready,
        Twice($"{Green} {Nineteen}") + Set,
        Twice($"{Black} {Thirty}") + Set,
    ];

    /// <summary>Calls that change the play: check, kill, alert, switch it, easy.</summary>
    public static readonly string[] Audible = [
        Twice("/215 ch /245 e:180 /215 k"),
        Twice("/225 k /245 i:130 l:100 .:30 /225 k /235 i:150 l:115 /190"),
        Twice("/205 uh:70 l /245 er:230 /200 t"),
        "/215 s w /245 i:110 ch /225 i:110 t .:240 /220 s w /240 i:150 /205 ch",
        Twice("/245 ee:190 z /220 ee:220 /190"),
    ];

    /// <summary>Calls for the snap: hut, hike, go and a lower hut. They are short enough for a hard count.</summary>
    public static readonly string[] Snap = [
        "/225 h /250 uh:190 /205 t",
        "/225 h /250 a:130 i:100 /205 k",
        "/215 g /245 ow:170 u:110 /185",
        "/205 h /228 uh:150 /190 t",
    ];

    static string Twice(string call) => $"{call} .:210 {call} ";

    public static Mix Call(string phones) {
        var voice = Speech.Say(phones).High(210);
        Signal low = voice.Copy();
        Signal high = voice.Copy();
        // A shout is strongest between 1 and 3 kHz.
        voice.Put(0, low.Band(1500, .7), 1.6).Put(0, high.Band(3000, .7), 4).Drive(2).High(230).Low(8000);
        voice = Trim(voice);
        return new Mix(voice.Count / PerMs + 190)
            .Add(0, voice.Copy(), 0)
            .Add(88, voice.Copy().Low(1900), -21)
            .Add(151, voice.Low(1300), -25);
    }

    /// <summary>Cuts the silence before and after a call, and fades in over 10 ms to avoid a click.</summary>
    static Signal Trim(Signal call) {
        const double fadeInMs = 10;
        call.Normalize();
        int first = Math.Max(0, Array.FindIndex(call.Samples, x => Math.Abs(x) > .12) - (int)(fadeInMs * PerMs));
        int last = Array.FindLastIndex(call.Samples, x => Math.Abs(x) > .02);
        var cut = new Signal((last - first + 1) / PerMs + 8);
        Array.Copy(call.Samples, first, cut.Samples, 0, last - first + 1);
        return cut.Each((x, i) => x * (.5 - .5 * Math.Cos(Math.PI * Math.Min(1, i / PerMs / fadeInMs))));
    }
}
